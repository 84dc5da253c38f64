#include "server/battles/watched_battle.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/profile/battle_result.h"
#include "common/extensions/random_order.h"
#include "server/people.h"

namespace Server {

constexpr int TicksBefore = 300, BetweenCards = 10;

Ref<MatchPlan> WatchedBattle::Plan(const Player& player, const String& friendId) {
    auto who = People(player).Find(friendId);
    auto plan = MatchKind::Plan(player, BattleType::MainBattle);
    plan->arena = who->arenaKey;
    plan->clan = who->clanName;
    plan->badge = who->clanBadgeType;
    plan->type = BattleType::FriendlyBattle;
    plan->isWatched = true;
    auto& seat = *plan->player;
    seat.playerName = who->playerName;
    seat.battlePoints = who->battlePoints;
    seat.experience = who->experience;
    seat.rank = who->rank;
    seat.cards = player.cards.Copy();
    List<CardInfo::CardType> deck;
    for (auto& [card, level] : who->cardInHand) {
        seat.cards.Set(card, New<CardProfile>(level, 0, false));
        deck.Add(Parse<CardInfo::CardType>(card.Text()));
    }
    TakeAlong(*plan, who->currentNation, deck);
    return plan;
}

WatchedBattle::WatchedBattle(Ref<MatchPlan> plan) : OnlineBattle(plan) {
    while (tick < TicksBefore) Tick();
}

// Whoever watches goes when it is over. The result is the friend's.
List<Ref<Invocation>> WatchedBattle::Tick() {
    if (tick % BetweenCards == 0) PlayHand(*this);
    auto calls = OnlineBattle::Tick();
    for (auto& call : calls)
        if (call->methodName == "GameResult") call = New<Invocation>("profile", "FinishBattle", New<FinishBattleArgs>());
    return calls;
}

Ref<GetRestoreMatchDataArgs> WatchedBattle::Snapshot() {
    auto match = OnlineBattle::Snapshot();
    match->isSpectator = true;
    match->spectatorsCount = 1;
    match->fogOfWarRestoreArgs->isHideFogOfWarForce = true;  // he has no radar
    return match;
}

void WatchedBattle::Take(const Invocation& request) {
    if (auto emoji = As<SendEmojiSpecArgs>(request.arguments))
        simulation.Tell("ShowEmojiSpec", New<ShowEmojiSpecArgs>(emoji->emojiId));
}

void PlayHand(OnlineBattle& match) {
    auto& battle = match.simulation;
    auto& player = *battle.state.GetPlayer(WarringGroup::Player);
    if (player.hand.IsEmpty()) return;
    auto& card = *battle.setup.cards[RandomOf(player.hand)];
    if (card.price > player.mobilizationPoints) return;
    auto order = OrderFor(card, WarringGroup::Player, battle);
    if (!order) {  // with all the points that he can have he still rather wastes it than waits
        if (player.mobilizationPoints < battle.setup.arena->mobilizationPointsCap) return;
        order = New<CardActivationInfoWithPos>(card.key, Vector2(), 0);
    }
    battle.Tell("RemoveCardFromHand", New<RemoveCardFromHandArgs>(card.key));
    battle.cards.Activate(order);
}

}
