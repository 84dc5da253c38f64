#include "common/utils.h"
#include "common/extensions/random_order.h"
#include "common/extensions/rect_extension.h"
#include "common/ip_manager.h"

namespace Kestrova::Client {

TEST(Utils, Angles) {
    EXPECT_EQ(Utils::ClampAngle(540), 180);
    EXPECT_EQ(Utils::ClampAngle(-190), 170);
    EXPECT_EQ(Utils::AngleDiff(350, 10), 20);
    EXPECT_EQ(Utils::AngleDiffRaw(10, 350), 20);
    EXPECT_EQ(Utils::AngleDiffRaw(350, 10), -20);
    EXPECT_NEAR(Utils::MeanAngle({350, 10}), 0, 0.001);
    EXPECT_NEAR(Utils::Angle({1, 5, 0}), 90, 0.001);
}

TEST(Utils, ChancesAndCurrencies) {
    for (int i = 0; i < 200; ++i) {
        EXPECT_EQ(Utils::RandomInt(3, 3), 3);
        EXPECT_TRUE(Utils::RandomChance(100));
        EXPECT_FALSE(Utils::RandomChance(0));
    }
    EXPECT_EQ(Utils::GetDogTagByAmmo(10, 3), 4);
    EXPECT_EQ(Utils::GetDogTagByAmmo(0, 3), 1);
    EXPECT_EQ(Utils::GetAmmoByDogTag(5, 2.5f), 12);

    auto mixed = OrderByRandom(List<int>{1, 2, 3, 4, 5});
    mixed.Sort(std::less());
    EXPECT_EQ(mixed.Items(), (List<int>{1, 2, 3, 4, 5}).Items());
    EXPECT_EQ(RandomOrDefault(List<int>()), 0);
    EXPECT_THROW(RandomOf(List<int>()), OperationException);
}

TEST(Utils, TheArcOfAFlyingIcon) {
    auto points = Utils::CalculateBezier({0, 10}, {100, 20}, 50);
    EXPECT_EQ(points.Count(), 15);
    EXPECT_EQ(points.First(), (Vector2{0, 10}));
    EXPECT_EQ(points.Last(), (Vector2{100, 20}));
    EXPECT_NEAR(points[7].y, 0.125f * 30 + 0.75f * 50, 0.001);
}

TEST(IpManager, ListsTheDevicesOwnAddresses) {
    EXPECT_TRUE(IpManager::GetIpList(IpManager::ADDRESSFAM::IPv4).Contains("127.0.0.1"));
}

TEST(RectExtension, SplitsAndCuts) {
    auto columns = RectExtension::SplitHorizontally({0, 0, 100, 10}, 3, 10);
    EXPECT_EQ(columns, (std::vector<Rect>{{0, 0, 23, 10}, {33, 0, 23, 10}, {66, 0, 33, 10}}));
    auto rows = RectExtension::SplitVertically({0, 0, 10, 100}, {1, 3}, 10);
    EXPECT_EQ(rows, (std::vector<Rect>{{0, 0, 10, 15}, {0, 25, 10, 75}}));
    auto cut = RectExtension::CutFromBottom({0, 0, 100, 50}, 20, 5);
    EXPECT_EQ(cut.piece, (Rect{0, 30, 100, 20}));
    EXPECT_EQ(cut.rest, (Rect{0, 0, 100, 25}));
    EXPECT_EQ(RectExtension::Consolidate({0, 0, 10, 10}, {20, 5, 10, 10}), (Rect{0, 0, 30, 15}));
}

}
