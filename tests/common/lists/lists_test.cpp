#include <gtest/gtest.h>
#include "common/lists/arenas_info_list.h"
#include "common/lists/cards_list.h"
#include "common/lists/exp_for_level_list.h"
#include "common/lists/powercards_exchange_params.h"

namespace Kestrova::Client {
namespace {

using CardType = CardInfo::CardType;
using CardRarity = CardInfo::CardRarity;

TEST(ArenasInfoList, SetsWhatEachArenaMayAskOfAClan) {
    struct { String arena; int requestCommon, requestRare, donateCommon; } cases[] = {
        {"arena_1", 10, 1, 1}, {"arena_2", 10, 1, 2}, {"arena_3", 20, 2, 3}, {"arena_4", 20, 2, 4},
        {"arena_5", 30, 3, 5}, {"arena_6", 30, 3, 6}, {"arena_7", 40, 4, 6}, {"Arena_1", 40, 4, 6},
        {nullptr, 40, 4, 6}};
    ArenasInfoList arenas;
    List<Ref<ArenasInfoElement>> ladder;
    for (auto& expected : cases) {
        ladder.Add(New<ArenasInfoElement>());
        ladder.Last()->arenaKey = expected.arena;
    }
    arenas.Init(ladder);
    for (int i = 0; i < ladder.Count(); ++i) {
        auto& arena = *arenas.arenasInfoList[i];
        EXPECT_EQ(arena.clanRequestsCooldownHours, 7);
        EXPECT_EQ(arena.clanRequestsCommonCount, cases[i].requestCommon) << cases[i].arena;
        EXPECT_EQ(arena.clanRequestsRareCount, cases[i].requestRare) << cases[i].arena;
        EXPECT_EQ(arena.clanDonateCommonCount, cases[i].donateCommon) << cases[i].arena;
        EXPECT_EQ(arena.clanDonateRareCount, 1);
    }
    EXPECT_EQ(arenas.GetArenaIndex("arena_1"), 1);
    EXPECT_EQ(arenas.GetArenaIndex("arena_9"), -1);
    EXPECT_EQ(arenas.GetArenaByKey("arena_2"), ladder[1]);
    EXPECT_FALSE(arenas.GetArenaByKey("arena_9"));
}

TEST(ExpForLevelList, LevelsBeginAtTheirExperience) {
    List<int64_t> experience = {0, 100, 300};
    ExpForLevelList levels;
    levels.Init(experience);
    experience[1] = 1000;
    struct { int64_t experience; int level; } cases[] = {{0, 0}, {99, 0}, {100, 1}, {299, 1}, {300, 2}, {10'000, 2}};
    for (auto& [experience, level] : cases) EXPECT_EQ(levels.GetLevelByExp(experience), level) << experience;
    EXPECT_EQ(levels.GetExpBetweenLevels(1), 200);
    EXPECT_EQ(levels.GetExpBetweenLevels(2), 300);
    EXPECT_THROW(levels.GetExpBetweenLevels(3), RangeException);
    EXPECT_EQ(levels.GetFullExpForNextLevel(0), 0);
    EXPECT_EQ(levels.GetFullExpForNextLevel(2), 300);
    EXPECT_EQ(levels.GetFullExpForNextLevel(3), 0);
}

TEST(CardsList, KnowsWhichCardsAreDroppedOnAPoint) {
    auto rookie = New<CardData>(), flares = New<CardData>();
    rookie->key = CardType::DeployRookie;
    flares->key = CardType::TacticalFlares;
    flares->isUsesTarget = true;
    CardsList cards;
    cards.Init({rookie, flares});
    EXPECT_EQ(cards.cardList[CardType::TacticalFlares], flares);
    EXPECT_EQ(cards.CardsKeys().Items(), List{CardType::DeployRookie}.Items());
    EXPECT_EQ(cards.CardsKeysUsesTarget().Items(), List{CardType::TacticalFlares}.Items());
    EXPECT_THROW(cards.Init({rookie, rookie}), KeyException);
}

TEST(PowercardsExchangeParams, AnUnknownRarityCostsNoOtherItsPrice) {
    PowercardsExchangeParams prices;
    prices.SetExchangeDataList({{"rare", New<PowercardsExchangeData>()}, {"Rare", New<PowercardsExchangeData>(3, 50)}});
    EXPECT_EQ(prices.exchangeDataList[CardRarity::Rare]->dogtagCost, 50);
    EXPECT_THROW(prices.exchangeDataList[CardRarity::Epic], KeyException);
}

}
}
