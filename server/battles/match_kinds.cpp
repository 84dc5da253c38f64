#include <limits>
#include "client/arena/simulation/tutorial_squad.h"
#include "engine/values/random.h"
#include "server/battles/match_kind.h"
#include "server/battles/online_battle.h"
#include "server/data.h"
#include "server/people.h"
#include "server/player.h"

namespace Server {

using Cards = List<CardInfo::CardType>;

constexpr auto Own = WarringGroup::Player, Enemy = WarringGroup::Enemy;
constexpr int TicksASecond = 10;

static GameResults Compare(float own, float others) {
    return own > others ? GameResults::Win : own < others ? GameResults::Lose : GameResults::Draw;
}
static GameResults CompareBases(const OnlineBattle& match) { return Compare(match.Health(Own), match.Health(Enemy)); }

void TakeAlong(MatchPlan& plan, CardInfo::Nation nation, Cards cards) {
    auto& player = *plan.player;
    player.currentNation = nation;
    player.decks = {};
    player.decks.Add(NameOf(nation), New<DecksDataShell>(List<Ref<DeckDataList>>{New<DeckDataList>(cards)}));
    player.nationCurrentDeck = {};
}

template <class Deck> static void TakeAlong(MatchPlan& plan, const Ref<Deck>& deck) {
    auto hand = deck ? deck->cardsInHandByNation.Get(NameOf(deck->currentNation)) : nullptr;
    if (!hand) throw Refusal("he has no deck for this battle yet");
    TakeAlong(plan, deck->currentNation, hand->cardsInHand);
}

// Whose base stands better after three minutes has won, or at once when one falls. If both stand equally well, time is
// added, and then comes sudden death, in which they burn down.
class OrdinaryMatch : public MatchKind {
    static constexpr int Added = 300, SuddenDeath = 600;

    GameResults Tick(OnlineBattle& match) override {
        for (auto side : {Own, Enemy}) match.Base(side).combatants[0].TakeDamagePercent(burning);
        if (!match.IsBaseFallen() && TicksLeft(match) > 0) return GameResults::None;
        auto result = CompareBases(match);
        if (match.IsBaseFallen() || result != GameResults::Draw) return result;
        bool isAdded = stages.Count() == 1;
        stages.Add(isAdded ? Added : SuddenDeath);
        if (!isAdded) burning = 100 * match.Health(Own) / match.Base(Own).hp / (SuddenDeath - 1);
        match.simulation.Tell("GetMatchAddTime", New<GetMatchAddTimeArgs>(stages.Last(), stages.Count() - 2));
        return GameResults::None;
    }

    float burning = 0;  // percent of a new base, each tick
};

// For honour only
class FriendlyBattle : public OrdinaryMatch {
    void Prepare(const Player& player, MatchPlan& plan) const override {
        plan.opponent = People(player).Find(player.friendlyBattleProfile->friendIdForFriendlyBattle);
    }
    void Reward(GameResultArgs& result) override {
        result.chestType = ChestType::None;
        result.ammo = result.battlePoints = result.playerMedals = 0;
    }
};

// Against somebody of another clan in the war, with about as many trophies as the player
class ClanBattle : public OrdinaryMatch {
    void Prepare(const Player& player, MatchPlan& plan) const override {
        TakeAlong(plan, player.currentNation,
                  player.clan->userInClanDynamicData->clanWarUserDynamicData->cardsInHand);
        People people(player);
        List<Ref<People::Person>> others;
        for (auto& [clan, points] : player.clanWar->clansWarPoins)
            if (clan != player.clanWar->clanId)
                for (auto& member : people.MembersOf(*people.FindClan(clan))) others.Add(member);
        auto distance = [&](auto& one) { return std::abs(one->battlePoints - player.battlePoints); };
        others.Sort([&](auto& a, auto& b) { return distance(a) < distance(b); });
        plan.opponent = others[Random::Range(0, std::min(5, others.Count()))];
    }
};

// Every other stage is harder.
class RaidBattle : public OrdinaryMatch {
    void Prepare(const Player& player, MatchPlan& plan) const override {
        TakeAlong(plan, player.raid->raidDeck.Get(player.raid->raidId));
        plan.opponentsLead = player.raid->raidStage / 2;
    }
};

// With the deck that is on offer, as good as it would come
class TrialOfGermanDeck : public OrdinaryMatch {
    void Prepare(const Player& player, MatchPlan& plan) const override {
        plan.arena = "arena_try_german_deck";
        plan.player->cards = player.tryGermanDeckParams->tryGermanDeckData->cards["Germany"]->deckData;
        Cards deck;
        for (auto& [card, profile] : plan.player->cards) deck.Add(Parse<CardInfo::CardType>(card.Text()));
        TakeAlong(plan, CardInfo::Nation::Germany, deck);
    }
};

// Each fallen squad of the enemy leaves ammo. The player has won unless his own base falls before the time is up.
class TreasureHunt : public MatchKind {
    void Prepare(const Player& player, MatchPlan& plan) const override {
        plan.arena = "arena_treasure_" + player.treasure->treasureId;
        TakeAlong(plan, player.treasure->treasureDeck);
    }
    void Begin(OnlineBattle& match) override {
        auto& rules = *match.plan->player->treasureParams;
        stages = {rules.timeBattleSeconds * TicksASecond};
        match.simulation.squads.OnSquadFallen.Add([this, worth = rules.ammoPerSquad](TutorialSquad& squad) {
            if (squad.playerType == Enemy) ammo += worth.Get(NameOf(squad.squadType), 0);
        });
    }
    GameResults Tick(OnlineBattle& match) override {
        if (match.IsBaseFallen()) return CompareBases(match);
        return TicksLeft(match) > 0 ? GameResults::None : GameResults::Win;
    }
    void Reward(GameResultArgs& result) override { result.ammo = ammo; }
    void Restore(OnlineBattle& match, GetRestoreMatchDataArgs& snapshot) override {
        MatchKind::Restore(match, snapshot);
        match.simulation.Tell("InitTreasureBattleData", New<InitTreasureBattleDataArgs>(TicksLeft(match), ammo));
    }

    int ammo = 0;
};

// The player holds out for as long as he can. The other base can't fall, and his points come faster with each wave.
class DeathTime : public MatchKind {
    void Prepare(const Player&, MatchPlan& plan) const override { plan.arena = "arena_event_deathtime"; }
    void Begin(OnlineBattle& match) override { match.Base(Enemy).armor = std::numeric_limits<float>::infinity(); }
    GameResults Tick(OnlineBattle& match) override {
        if (match.tick % OnlineBattle::WaveLength == 0) match.opponent->Hurry();
        return match.IsBaseFallen() ? GameResults::Lose : GameResults::None;
    }
    // The rewards that he can still earn
    void Restore(OnlineBattle& match, GetRestoreMatchDataArgs& snapshot) override {
        MatchKind::Restore(match, snapshot);
        auto& player = *match.plan->player;
        auto& states = player.playerEventProfile->eventRewardStateList;
        List<Ref<TimeReward>> rewards;
        for (int i = 0; i < states.Count(); ++i)
            if (int second = Player::SecondOfReward(i);
                states[i]->state == EventRewardState::Locked && second * TicksASecond > match.tick)
                rewards.Add(New<TimeReward>(second, player.eventRewardList[i]));
        match.simulation.Tell("InitTimeReward", New<InitTimeRewardArgs>(rewards, match.tick));
    }
};

// Each flag costs whoever doesn't hold it some of his points. Who has none left, or no base, has lost; after three
// minutes it is who has fewer.
class MatchByPoints : public MatchKind {
    GameResults Tick(OnlineBattle& match) override {
        if (match.tick % TicksASecond == 0) {
            for (auto& flag : match.simulation.setup.arena->flags) {
                auto holder = match.simulation.state.GetFlag(flag->flagType)->playerType;
                if (holder == Own) others = std::max(others - flag->victoryPointsDrain, 0.f);
                if (holder == Enemy) own = std::max(own - flag->victoryPointsDrain, 0.f);
            }
        }
        if (match.tick % 20 == 0)
            match.simulation.Tell("UpdateVictoryPoints", New<UpdateVictoryPointsArgs>(own, others));
        if (match.IsBaseFallen()) return CompareBases(match);
        if (own > 0 && others > 0 && TicksLeft(match) > 0) return GameResults::None;
        return own == others ? CompareBases(match) : Compare(own, others);
    }
    void Restore(OnlineBattle& match, GetRestoreMatchDataArgs& snapshot) override {
        MatchKind::Restore(match, snapshot);
        snapshot.updateVictoryPointsArgs = New<UpdateVictoryPointsArgs>(own, others);
    }

    float own = VictoryPoints, others = VictoryPoints;
};

class Alps : public MatchByPoints {
    void Prepare(const Player& player, MatchPlan& plan) const override {
        auto& event = *player.playerEventProfile;
        plan.arena = Format("arena_event_alps_{0}", player.soughtStage + 1);
        plan.opponentsDeck = event.botDecksList[player.soughtStage];
    }
};

class HighStakes : public MatchByPoints {
    void Prepare(const Player& player, MatchPlan& plan) const override {
        plan.arena = Format("arena_event_rates_{0}", player.playerEventProfile->currentStage + 1);
    }
};

std::unique_ptr<MatchKind> MatchKind::Of(const MatchPlan& plan) {
    switch (plan.type) {
        case BattleType::FriendlyBattle: return std::make_unique<FriendlyBattle>();
        case BattleType::ClanBattle: return std::make_unique<ClanBattle>();
        case BattleType::RaidBattle: return std::make_unique<RaidBattle>();
        case BattleType::TreasureBattle: return std::make_unique<TreasureHunt>();
        case BattleType::TryGermanDeck: return std::make_unique<TrialOfGermanDeck>();
        case BattleType::EventBattle: break;
        default: return std::make_unique<OrdinaryMatch>();
    }
    auto& event = plan.player->playerEventProfile->eventInfo->eventId;
    if (event == "Alps") return std::make_unique<Alps>();
    if (event == "Rates") return std::make_unique<HighStakes>();
    return std::make_unique<DeathTime>();
}

Ref<MatchPlan> MatchKind::Plan(const Player& player, BattleType type) {
    auto plan = New<MatchPlan>(type, player.arenaKey, New<GetProfileServerArgs>(player), "", ClanInfo::BadgeType::None,
                               nullptr, nullptr, 0, player.streak, false);
    if (player.clan) plan->clan = player.clan->clanData->name, plan->badge = player.clan->clanData->badgeType;
    Of(*plan)->Prepare(player, *plan);
    return plan;
}

int MatchKind::TicksLeft(const OnlineBattle& match) const {
    int left = -match.tick;
    for (int length : stages) left += length;
    return std::max(left, 0);
}

void MatchKind::Restore(OnlineBattle& match, GetRestoreMatchDataArgs& snapshot) {
    snapshot.timeTickMatch = TicksLeft(match);
    snapshot.matchStage = stages.Count() - 2;
    snapshot.timeTickMatchByStage = stages.Copy();
}

}
