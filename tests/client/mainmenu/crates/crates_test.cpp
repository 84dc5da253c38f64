#include <gtest/gtest.h>
#include "client/mainmenu/crates/card_places.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/crates/reward_panel.h"
#include "engine/draw/picture.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client::CratesTest {

TEST(CardPlaces, ManyCardsLieInRowsOfFour) {
    std::string seen;
    for (auto& place : CardPlaces(7, 185, {0, 20})) seen += Format("{0},{1} ", int(place.at.x), int(std::round(place.at.y * 10)));
    EXPECT_EQ(seen, "-204,2138 -68,2138 68,2138 204,2138 -136,62 0,62 136,62 ");
    EXPECT_EQ(CardPlaces(7, 185, {})[0].scale, 0.8f);
    auto top = [](int count) { return CardPlaces(count, 185, {})[0].at.y + CardPlaces(count, 185, {})[0].scale * 103; };
    for (int count : {13, 24, 40}) EXPECT_LE(top(count), top(12)) << "they all fit";
    EXPECT_EQ(CardPlaces(3, 185, {0, 20})[1].at.y, 20);
    for (int count = 0; count < 14; ++count) EXPECT_EQ(CardPlaces(count, 185, {}).size(), count);
}

TEST(Crates, EveryChestHasItsOwn) {
    for (auto& member : Members<ChestType>()) {
        auto type = ChestType(member.value);
        bool hasCrate = type != ChestType::None && type != ChestType::Warlord && type != ChestType::EventBP;
        for (auto* part : {"base", "lid", "light"})
            EXPECT_EQ(FindPicture("crate_" + NameOf(type) + "_" + part) != nullptr, hasCrate) << NameOf(type) << part;
    }
}

struct RewardsTest : MenuTest {
    static std::string Shown(const SceneObject& row) {
        std::string shown;
        for (auto* item : row.Children())
            if (item->IsActiveSelf())
                for (auto* text : item->GetAllBelow<Text>()) shown += item->name + (text->IsOn() ? text->text : "") + " ";
        return shown;
    }
};

TEST_F(RewardsTest, ARowTellsWhatThereIsToWin) {
    auto* panel = Scenes::Copy(Template::Get("widgets/reward_panel").Top(), FindByTag("MainCanvas"))->Get<RewardPanel>();
    panel->Show({});
    EXPECT_EQ(panel->GetRewardCount(), 0);
    panel->Show({.ammo = 120, .chestType = ChestType::Glory, .rewardCardsRarity = {{"Rare", 3}, {"Mythic", 1}},
                 .powerCards = {{"Epic", 0}}});
    EXPECT_EQ(Shown(*panel->object), "Ammo+120 Chest CardsRare+3 PowerCardsEpic+0 ");
    EXPECT_EQ(panel->GetRewardCount(), 4);
}

TEST_F(RewardsTest, APackOfPowerCardsShowsItself) {
    Call(R"(["profile", "GetPowerPackFreeSuccessfully", {"powerCards": {"Rare": 3, "Epic": 0}}])");
    auto* window = FindFirst<GetPowerCardsWindow>();
    ASSERT_TRUE(window->isShowing);
    EXPECT_EQ(Shown(*window->cards), "Rare+3 ");
    int closed = 0;
    window->HideOpenCrateWindow.Add([&] { ++closed; });
    window->Hide();
    window->Hide();
    EXPECT_EQ(closed, 1);

    for (int count : {1, 2}) window->Show({{"Epic", count}});
    for (auto shown : {"Epic+1 ", "Epic+2 "}) {
        EXPECT_EQ(Shown(*window->cards), shown) << "one after the other";
        window->Hide();
    }
    EXPECT_FALSE(window->isShowing);
}

}
