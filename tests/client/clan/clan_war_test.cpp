#include <gtest/gtest.h>
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"

namespace Kestrova::Client {
namespace {

Ref<HexPosition> At(int x, int y) { return New<HexPosition>(x, y); }

TEST(ClanWarHexes, RewardsWaitWhereTheServerSays) {
    ClanWarHexData map;
    map.AddHexPositionRewardList("ForControl", {At(1, 2), At(1, 2)});
    map.AddHexPositionRewardByString("forControl", At(5, 5));  // no such type
    EXPECT_EQ(map.hexPositionRewardMap[HexRewardType::ForControl].Count(), 1);
    EXPECT_EQ(map.GetRewardTypeByPosition(At(1, 2)), HexRewardType::ForControl);
    EXPECT_FALSE(map.IsRewardHex(At(5, 5)));

    map.RemoveHexPositionRewardByHexRewardType(HexRewardType::ForControl, At(1, 2));
    EXPECT_FALSE(map.IsRewardHexByType(At(1, 2), HexRewardType::ForControl));
}

TEST(ClanWarHexes, ATypeKeepsItsPlaceWhileItHasNoRewards) {
    ClanWarHexData map;
    map.SetHexPositionRewardMap({{"ForRecapture", New<HexPositionRewardListData>()},
                                 {"ForCapture", New<HexPositionRewardListData>(List{At(1, 2)})}});
    map.AddHexPositionReward(HexRewardType::ForRecapture, At(1, 2));
    EXPECT_EQ(map.GetRewardTypeByPosition(At(1, 2)), HexRewardType::ForRecapture);
    map.AddHexPositionRewardByString("None", At(3, 3));
    EXPECT_TRUE(map.IsRewardHex(At(3, 3)));
}

TEST(ClanWarHexes, InfluenceOnTheMap) {
    ClanWarHexData map;
    auto add = [&](HexType type, int y, Map<String, int> invaders) {
        map.SetHexData(At(0, y), New<HexData>(At(0, y), type, "", invaders, 10));
    };
    add(HexType::PlayerBase, 0, {{"a", 5}});
    add(HexType::City_1, 1, {{"b", 3}, {"a", 4}});
    add(HexType::ResourceAmmo, 2, {});
    EXPECT_EQ(map.GetTotalCapture(), 17);
    EXPECT_EQ(map.GetCaptureByClan()["a"], 9);
    EXPECT_EQ(map.GetHexDataByHexPosition(0, 1)->hexType, HexType::City_1);
    EXPECT_FALSE(map.GetHexDataByHexPosition(9, 9));
    add(HexType::City_1, 3, {{"a", INT32_MAX}});  // a figure that makes no sense stays the largest there is
    EXPECT_EQ(map.GetTotalCapture(), INT32_MAX);
    EXPECT_EQ(map.GetCaptureByClan()["a"], INT32_MAX);
}

TEST(ClanWarGroup, AClansPlaceIsThatOfItsPoints) {
    ClansInfoInClanWarGroupData group;
    EXPECT_EQ(group.GetIndexClan("c"), -1);
    group.clansWarPoints = {{"a", 1}, {"b", 9}, {"c", 5}};
    EXPECT_EQ(group.GetIndexClan("c"), 2);
    EXPECT_EQ(group.GetClanWarPoints("c"), 5);
    EXPECT_EQ(group.GetClanWarPoints("d"), 0);
}

}
}
