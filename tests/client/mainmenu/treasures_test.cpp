#include "client/common/profile/profile_data.h"
#include "client/mainmenu/treasures/treasure_tab.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "client/deck/special/treasure_deck_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/mainmenu/treasures/treasure_item.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/layout.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct TreasuresTest : MenuTest {
    TreasureTab& tab = *FindFirst<TreasureTab>();
    ProfileData& player = *profile->profileData;

    TreasuresTest() {
        player.experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(9);
        profile->OnLevelUp(9);
        tab.PreOpen();
        EXPECT_TRUE(game.Await([this] { return bool(player.treasureProfile); }));
        game.Frames(2);
    }
    TreasureProfile& Hunt() { return *player.treasureProfile; }
    TreasureItem* Current() { return FindByName("Treasures")->GetBelow<TreasureItem>(); }
};

TEST_F(TreasuresTest, ATreasureIsOpenedAndTheNextOneComes) {
    ASSERT_TRUE(Current());
    EXPECT_EQ(Current()->progressText->text, "0/200");
    Call(R"(["treasureUser", "GameResultTreasureBattle", {"treasureStage": 0, "treasureId": "1",
         "treasureProgress": {"1": {"isReward": true, "isDone": true, "currentAmmo": 210}}}])");
    EXPECT_TRUE(Current()->getRewardPanel->IsActive());
    tab.TryPlay();
    EXPECT_FALSE(FindFirst<TreasureDeckWindow>()->isShowing) << "the treasure comes first";

    server.Answer("treasureUser.getTreasureReward", R"([["treasureUser", "ReceiveTreasureReward", {"oldTreasureId": "1",
        "newTreasureId": "2", "lootFromChest": {"ammo": 5}, "treasureProgress": {"1": {"isDone": true}, "2": {}}}]])");
    Current()->GetReward();
    EXPECT_TRUE(game.Await([] { return FindFirst<OpenCrateWindow>()->isShowing; }));
    EXPECT_EQ(Current()->TreasureId, "2");
}

TEST_F(TreasuresTest, ItIsFoughtForTheNationOfItsOwnDeck) {
    auto& deck = *FindFirst<TreasureDeckWindow>();
    EXPECT_EQ(tab.nationText->text, "USA");
    deck.Show();
    deck.ShowNation(CardInfo::Nation::Germany);
    EXPECT_EQ(tab.nationText->text, "Germany");
}

TEST_F(TreasuresTest, EachTreasureHasAnIconHoweverManyThereAre) {
    auto& rules = *game.Get<TreasureParamsList>()->treasureParams;
    for (auto* id : {"5", "6", "7", "sunken_ship"}) {
        rules.treasures.Add(id, rules.treasures["4"]);
        rules.queueOfTreasure.Add(id);
    }
    Enter();
    auto& page = *FindFirst<TreasureTab>();
    page.PreOpen();
    game.Frames(3);
    auto& icons = *page.treasureIcon->object->Parent();
    EXPECT_EQ(icons.GetAllBelow<PanelTreasureInfoIcon>().size(), 8u);
    EXPECT_LE(icons.Get<Row>()->PreferredSize().x * icons.LocalScale().x, icons.rectangle->Size().x + 0.1f);

    Hunt().treasureBattles = 0;
    rules.dogTagsForTreasureBattles = {};
    page.TryPlay();
    EXPECT_EQ(Message(), "") << "no more are sold";
}

TEST_F(TreasuresTest, ABattleThatEndsBehindTheMenuCounts) {
    Call(R"(["treasureUser", "SetTreasureBattles", {"treasureBattles": 1}])");
    EXPECT_EQ(tab.battlesText->text, "2/3");
}

TEST_F(TreasuresTest, ABattleIsFreeOrPaidFor) {
    tab.TryPlay();
    EXPECT_TRUE(FindFirst<TreasureDeckWindow>()->isShowing) << "without a full deck";
    FindFirst<TreasureDeckWindow>()->Hide();
    auto deck = Hunt().GetCardsInHand();
    EXPECT_GE(deck.Count(), game.Get<TreasureParamsList>()->treasureParams->minCardsForTreasure);

    Hunt().treasureBattles = 0;
    Hunt().treasureBattlesAttempt = 1;
    player.dogTags = 19;
    Asked("");
    tab.TryPlay();
    EXPECT_EQ(Message(), "not_enougth_cristal");
    EXPECT_EQ(Asked("findMatchTreasureBattle"), 0);
    player.dogTags = 21;
    tab.TryPlay();
    EXPECT_EQ(player.dogTags, 1);
    EXPECT_EQ(Asked("findMatchTreasureBattle"), 1);
}

TEST_F(TreasuresTest, ATimeThatIsOverIsNotAskedForAtTheNetworksSpeed) {
    server.Answer("treasureUser.endResetTreasureBattleTimer",
                  R"([["treasureUser", "ResetTreasureBattleTimer", {"treasureBattles": 1, "resetTreasureBattlesTime": 5}]])");
    FindByName("Battle")->GetBelow<PanelBattleTabs>(true)->SelectTab(3);
    Hunt().treasureBattles = 1;
    Hunt().resetTreasureBattlesTime = 5;
    Asked("");
    game.Get<TreasureProfileController>()->OnUpdateTreasureBattleInformation();
    game.Frames(30);
    EXPECT_LE(Asked("endResetTreasureBattleTimer"), 2);
}

}
