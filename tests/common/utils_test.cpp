#include "common/utils.h"
#include <filesystem>
#include <numeric>
#include "base/files/safe_file.h"
#include "common/extensions/random_order.h"
#include "common/extensions/rect_extension.h"
#include "common/ip_manager.h"
#include "tests/support/fresh_core.h"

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

    std::vector<int> numbers(50);
    std::iota(numbers.begin(), numbers.end(), 0);
    std::vector<int> orders[2];
    auto mixed = OrderByRandom(numbers);
    for (auto& order : orders)
        for (int number : mixed) order.push_back(number);
    EXPECT_NE(orders[0], orders[1]);
    EXPECT_TRUE(std::is_permutation(orders[0].begin(), orders[0].end(), numbers.begin(), numbers.end()));
    EXPECT_EQ(RandomOf(Map<String, int>{{"a", 7}}).value, 7);
    EXPECT_EQ(RandomOrDefault(List<int>()), 0);
    EXPECT_THROW(RandomOf(List<int>()), OperationException);
    EXPECT_THROW(RandomOrDefault(List<int>(nullptr)), ArgumentException);
}

TEST(Utils, CopiesAndDeletesFolders) {
    FreshCore game;
    std::string from = game.folder + "/from", to = game.folder + "/a/to";
    EXPECT_THROW(Utils::CopyDirectory(from, to), OperationException);
    std::filesystem::create_directories(from + "/inner");
    ReplaceFile(from + "/inner/file", "text");
    Utils::CopyDirectory(from, to);
    EXPECT_EQ(ReadFile(to + "/inner/file"), "text");
    EXPECT_ANY_THROW(Utils::CopyDirectory(from, to)) << "the file is there";
    Utils::DeleteDirectoryContents(to);
    EXPECT_TRUE(std::filesystem::is_empty(to));
    Utils::DeleteDirectory(from);
    EXPECT_FALSE(std::filesystem::exists(from));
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
    EXPECT_EQ(RectExtension::CutBorder({0, 0, 100, 50}, {10, 5}), (Rect{10, 5, 80, 40}));
    EXPECT_EQ(RectExtension::Consolidate({0, 0, 10, 10}, {20, 5, 10, 10}), (Rect{0, 0, 30, 15}));
}

}
