#include <gtest/gtest.h>
#include "common/data/battle_pass.h"
#include "common/data/battle_points.h"
#include "common/data/emoji.h"
#include "common/data/offer.h"
#include "common/data/raid.h"
#include "common/data/reward.h"
#include "common/data/statistics.h"
#include "common/data/treasure.h"

namespace Kestrova {
namespace {

using CardType = CardInfo::CardType;
using Nation = CardInfo::Nation;

TEST(Statistics, PlayedCardsAreKeyedByType) {
    UserStatisticInfoFixed statistics;
    statistics.favoriteCardInfo.Add(New<FavoriteCardInfoFixed>(5, 3, 2024, Map<String, int>{{"DeploySniper", 2}}));
    EXPECT_EQ(statistics.GetFavoriteCardInfo()[0]->playedCards[CardType::DeploySniper], 2);
    statistics.favoriteCardInfo[0]->playedCards.Add("deploysniper", 1);
    EXPECT_EQ(statistics.GetFavoriteCardInfo()[0]->playedCards.Count(), 1) << "without the unknown one";
}

TEST(Rewards, ACopyHasCardsOfItsOwnButSharesTheChests) {
    auto reward = New<RewardElement>(1, 2, List{New<RewardCards>(CardInfo::CardRarity::Epic, 3)}, New<RewardChests>());
    auto copy = New<RewardElement>(*reward);
    copy->cards[0]->count = 9;
    EXPECT_EQ(reward->cards[0]->count, 3);
    EXPECT_EQ(copy->chests, reward->chests);
    reward->cards = nullptr;
    EXPECT_TRUE(New<RewardElement>(*reward)->cards.IsNull());
}

TEST(PlayerOffers, KeepListsOfTheirOwn) {
    List<Ref<PromoOffersProfileData>> promo = {New<PromoOffersProfileData>("spring", 5)};
    List<String> packs = {"cats"};
    PlayerOffers offers(promo);
    PlayerEmojiPacks emoji(packs, 0);
    promo.Clear();
    packs.Clear();
    EXPECT_EQ(offers.promoOffers.Count() + emoji.packList.Count(), 2);
    EXPECT_TRUE(offers.weeklyOffers.IsNull());
    EXPECT_THROW(PlayerOffers(promo, nullptr), NullException);
}

TEST(BattlePass, TheProfileKeepsItsOwnMarks) {
    auto done = New<BattlePassRewardGetDone>(true, false);
    BattlePassProfile profile(7, {{3, done}});
    done->isGetFreeSlot = true;
    EXPECT_TRUE(profile.rewardFromLevelMap[3]->isGetPassSlot);
    EXPECT_FALSE(profile.rewardFromLevelMap[3]->isGetFreeSlot);
}

TEST(BattlePoints, ARewardWithoutAnEntryIsNotTaken) {
    BattlePointsRewardProfile road({{"a", New<BattlePointsRewardProfileElement>(true, 5)}});
    EXPECT_TRUE(road.GetRewardState("a"));
    EXPECT_EQ(road.GetRewardTimeEnd("a"), 5);
    EXPECT_FALSE(road.GetRewardState("b"));
    EXPECT_EQ(road.GetRewardTimeEnd("b"), 0);
    EXPECT_EQ(road.battlePointsRewardStateMap.Count(), 1);
}

TEST(Raids, FurtherBattlesCostTheLastPrice) {
    RaidParams raids;
    TreasureParams treasures;
    raids.dogTagsForRaidsBattles = treasures.dogTagsForTreasureBattles = {10, 20, 30};
    struct { int attempt, price; } cases[] = {{-1, 10}, {0, 10}, {1, 20}, {2, 30}, {5, 30}};
    for (auto [attempt, price] : cases) {
        EXPECT_EQ(raids.GetDogTagsForRaidsBattles(attempt), price);
        EXPECT_EQ(treasures.GetDogTagsForTreasureBattles(attempt), price);
    }
    EXPECT_EQ(RaidParams().GetDogTagsForRaidsBattles(0), -1) << "none are sold";
}

Ref<RaidProfile> Raid(String current, Map<String, bool> done) {
    auto hand = New<RaidCardsInHand>();
    auto deck = New<RaidDeckFixed>(Nation::USA, Map<String, Ref<RaidCardsInHand>>{{"USA", hand}, {"usa", hand}});
    return New<RaidProfile>(current, 0, Map<String, Ref<RaidDeckFixed>>{{"a", deck}}, 0, done, 0, 0, 0);
}

TEST(Raids, DecksLeaveOutUnknownNations) {
    auto deck = Raid("a", {})->raidDeck["a"];
    EXPECT_EQ(deck->currentNation, Nation::USA);
    EXPECT_EQ(deck->cardsInHandByNation.Count(), 1);
    EXPECT_TRUE(deck->cardsInHandByNation.Contains(Nation::USA));
}

TEST(Raids, AFinishedRaidHasItsRewardUntilItIsTaken) {
    EXPECT_EQ(Raid("a", {{"a", false}, {"b", true}, {"c", true}})->GetRewardRaid(), "b");
    EXPECT_EQ(Raid("a", {{"a", false}})->GetRewardRaid(), "");
    EXPECT_TRUE(Raid("a", {{"a", false}})->isAllRaidsCompleted());
    EXPECT_FALSE(Raid("a", {{"a", true}})->isAllRaidsCompleted());
    EXPECT_FALSE(Raid("a", {})->isAllRaidsCompleted());
}

TEST(Treasures, TheHandIsThatOfTheCurrentNation) {
    auto hand = New<TreasureCardsInHand>(List{CardType::DeployRookie});
    auto deck = New<TreasureDeckFixed>(Nation::Germany, Map<String, Ref<TreasureCardsInHand>>{{"Germany", hand}});
    Map<String, Ref<TreasureProgressData>> progress = {{"a", New<TreasureProgressData>(false, true, 0)}};
    TreasureProfile profile(0, "a", deck, progress, 0, 0, 0);
    EXPECT_TRUE(profile.GetCardsInHand().IsSame(hand->cardsInHand));
    EXPECT_FALSE(profile.GetRewardTreasure());
    progress["a"]->isReward = true;
    EXPECT_TRUE(profile.GetRewardTreasure());

    TreasureProfile without(0, "a", nullptr, {}, 0, 0, 0);
    EXPECT_TRUE(without.GetCardsInHand().IsEmpty());
}

}
}
