// The clan battles, which bring influence for the clan war. What he does with it on the map stands in clan_war.cpp.
#include <algorithm>
#include "base/values/or_empty.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

using CardType = CardInfo::CardType;

constexpr int SquadsAndTactics = 20;  // that a war allows, besides the commanders

// Each war allows other cards, the same ones to all who fight in it.
static List<CardType> CardsOf(const Player& player, const ClanWar& war) {
    // Commanders are allowed outright; the other cards are shuffled and cut to the limit. A card
    // with a negative rank takes no part.
    std::vector<CardType> cards;
    List<CardType> allowed;
    for (auto& card : player.cardData) {
        if (card->rankPlayerToOpenCard < 0) continue;
        if (card->isCommander) allowed.Add(card->key);
        else cards.push_back(card->key);
    }
    // The war's start is the seed, so each call within a war gives the same choice, as long as
    // cardData keeps its order.
    std::ranges::shuffle(cards, std::mt19937(unsigned(war.timeStartClanWar)));
    // Takes the smaller number, because resize would otherwise fill a short list up: 12 cards stay
    // 12.
    cards.resize(std::min<size_t>(cards.size(), SquadsAndTactics));
    for (auto card : cards) allowed.Add(card);
    return allowed;
}

void Player::FinishClanBattle(GameResultArgs& battle) {
    // Stands before the test for the clan, so a clan battle brings no ammo even to one who was
    // removed.
    battle.ammo = 0;
    if (!clan) return;  // he was removed from it meanwhile
    auto& own = Clan(*this).ownWar;
    auto& rules = *clanWarParams;
    // Compares the count from before this battle. With a maximum of 5, going from 5 to 4 starts
    // the timer, and going from 4 to 3 leaves it running.
    if (own.countBattles-- == rules.maxClanBattleCount)
        own.timeResetBattle = Now() + rules.timeRequestClanBattles * Second;
    bool hasWon = battle.gameResults == GameResults::Win;
    // A defeat brings neither influence nor shards but still uses up a battle. Shards also need
    // the rank from which cards are crafted.
    int influence = hasWon ? Between(rules.influencePointsForWin->min, rules.influencePointsForWin->max) : 0;
    bool isCrafting = rank >= cardCraftingParams->cardCraftingData->minimalArenaRank;
    int shards = hasWon && isCrafting ? Between(5, 10) : 0;
    own.influencePoints += influence;
    cardCraftingProfile->shardsCount += shards;
    Tell("clanUser.EndClanBattle", New<EndClanBattleArgs>(
        battle.gameResults, own.timeResetBattle, own.countBattles, influence, shards));
    Clan his(*this);
    his.Earn(his.Himself(), influence);
}

// Adds to the member's figures in the war, creating them if there are none, and sends the new
// totals. A caller passes 0 battles for influence that wasn't won in a fight.
void Clan::Earn(Person& member, int influence, int battles) {
    auto figures = member.userClanWarData = OrEmpty(member.userClanWarData);
    figures->countBattles += battles;
    figures->maxInfluencePoints += influence;
    player.Tell(New<UpdateClanBattleDataArgs>(member.userId, figures->countBattles, figures->maxInfluencePoints));
}

REQUESTS(ClanBattles) {
    On("clanUser.getClanWarDataToBattle", [](Player& player) {
        auto& war = ClanWar::Of(player);
        auto& own = Clan(player).ownWar;
        own.allCards = CardsOf(player, war);
        // One card that this war doesn't allow empties the whole hand, so he has to choose again.
        if (own.cardsInHand.FindIndex([&](auto card) { return !own.allCards.Contains(card); }) >= 0) own.cardsInHand = {};
        Map<String, Ref<UserClanWarData>> figures;
        // Members who have no figures yet are left out.
        for (auto& member : Clan(player).all.clanMember)
            if (member->userClanWarData) figures.Add(member->userId, member->userClanWarData);
        player.Tell(New<SetClanWarDataToBattleSuccessArgs>(
            war.timeEndClanWar, war.timeStartClanWar, own.allCards, own.cardsInHand, own.countBattles, figures,
            war.clanWarGroupId));
    });
    // Nothing is answered here and the result is dropped; the call is made for what ClanWar::Of
    // does by itself.
    On("clanUser.getEndClanWarRewardFromBattle", [](Player& player) { ClanWar::Of(player); });
    On("clanUser.setNewCardsInHandClanBattle", [](Player& player, SetNewCardsInHandClanBattleArgs& wish) {
        Clan(player).ownWar.cardsInHand = wish.cardsInHand;
    });
    On("clanUser.endResetBattleTimer", [](Player& player) {
        auto& own = Clan(player).ownWar;
        auto& rules = *player.clanWarParams;
        Player::BringBattles(own.countBattles, own.timeResetBattle, rules.maxClanBattleCount, rules.timeRequestClanBattles);
        player.Tell(New<ResetClanBattleTimerArgs>(own.timeResetBattle, own.countBattles));
    });
    // Only checks whether he may fight. The battle is counted when it ends, in FinishClanBattle.
    On("matchFinder.findMatchClanBattle", [](Player& player) {
        if (!ClanWar::Of(player).clanWarIsGoOn) throw Refusal("the war is over");
        if (Clan(player).ownWar.countBattles < 1) throw Refusal("he has no clan battle left");
    });
}

}
