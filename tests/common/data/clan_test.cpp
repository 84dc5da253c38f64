#include <gtest/gtest.h>
#include "common/data/clan.h"
#include "common/data/clan_war.h"

namespace Kestrova {
namespace {

TEST(Clan, ARarityWithoutRulesCannotBeGiven) {
    auto rare = New<ClanDonateCardByRarityData>();
    ClanParamsData rules;
    rules.clanDonateCardByRarityData.Add("Rare", rare);
    EXPECT_EQ(rules.GetClanDonateCardByRarityDataByRarity("Rare"), rare);
    auto legendary = rules.GetClanDonateCardByRarityDataByRarity("Legendary");
    EXPECT_EQ(legendary->cardCountGet, 0);
    EXPECT_EQ(legendary->dayOfWeekDonate, "");
    EXPECT_NE(rules.GetClanDonateCardByRarityDataByRarity("Legendary").Get(), legendary.Get());
}

TEST(ClanWar, RewardsAreFoundByTheNamesOfTheirTypes) {
    auto reward = New<HexReward>();
    auto capture = New<HexCapture>(10, Map<String, Ref<HexReward>>{{"ForControl", reward}});
    ClanWarParams rules;
    rules.hexCapture.Add("City_1", capture);
    EXPECT_EQ(rules.GetHexCaptureByHexType(HexType::City_1), capture);
    EXPECT_FALSE(rules.GetHexCaptureByHexType(HexType::PlayerBase));
    EXPECT_EQ(capture->GetHexRewardByHexRewardType(HexRewardType::ForControl), reward);
    EXPECT_FALSE(capture->GetHexRewardByHexRewardType(HexRewardType::ForCapture));
}

TEST(ClanWar, HexesAreFoundByPosition) {
    Map<HexPosition, int> map;
    for (int y = -20; y < 20; ++y) map.Add(HexPosition(1, y), y);
    EXPECT_EQ(map[HexPosition(1, -5)], -5);
    EXPECT_FALSE(map.Contains(HexPosition(0, 256 - 5)));  // has the same hash
}

}
}
