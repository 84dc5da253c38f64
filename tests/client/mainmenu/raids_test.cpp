#include "client/common/profile/profile_data.h"
#include "client/mainmenu/raids/raid_tab.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/deck/special/raid_deck_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/raids/raid_item.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/ui/waiting_window.h"
#include "common/lists/exp_for_level_list.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct RaidsTest : MenuTest {
    RaidTab& tab = *FindFirst<RaidTab>();
    ProfileData& player = *profile->profileData;

    RaidsTest() {
        player.experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(9);
        profile->OnLevelUp(9);
        SetRaid(R"("raidStage": 1, "collectedStageRaidReward": 1, "raidsBattles": 3)");
        FindFirst<PanelBattleTabs>()->SelectTab(2);
        game.Frames(2);
        Asked("");
    }
    void SetRaid(const std::string& state) {
        Call(R"(["raidUser", "SetRaidInformation", {"raidId": "noUseVehicleSquads", )" + state + "}]");
    }
    RaidProfile& Raid() { return *player.raidProfile; }
    static bool IsWaiting() { return FindFirst<WaitingWindow>()->isShowing; }
};

TEST_F(RaidsTest, EachStageBringsItsCardsAndTheLastOneTheChest) {
    EXPECT_EQ(tab.stageCounter->text, "1/6");
    EXPECT_EQ(FindFirst<RaidItem>()->titleText->text, "Mined Meadow");

    const char* cards = R"([["raidUser", "ReceiveRaidStageReward", {"raidId": "noUseVehicleSquads", "raidIdDone": "",
        "rewardCards": {"USA": {"cards": [{"key": "DeployRookie", "count": 5}]}}}]])";
    server.Answer("raidUser.getRaidStageReward", cards);
    SetRaid(R"("raidStage": 6, "collectedStageRaidReward": 4, "raidsDone": {"noUseVehicleSquads": true}, "raidsBattles": 3)");
    EXPECT_TRUE(game.Await([this] { return Raid().collectedStageRaidReward == 6; }));
    EXPECT_TRUE(FindFirst<OpenCrateWindow>()->isShowing);
    EXPECT_EQ(Asked("getRaidStageReward"), 2);
    EXPECT_FALSE(IsWaiting());

    EXPECT_EQ(tab.chestButton->LocalScale().x, 2);
    tab.TryPlay();
    EXPECT_EQ(Asked("findMatchRaidBattle"), 0) << "the chest comes first";
    server.Answer("raidUser.getRaidFinalReward", R"([["raidUser", "ReceiveRaidFinalReward", {
        "oldRaidId": "noUseVehicleSquads", "newRaidId": "noCardsLessPrice", "lootFromChest": {"ammo": 5}}]])");
    tab.GetRaidFinalReward();
    EXPECT_TRUE(game.Await([this] { return Raid().raidId == "noCardsLessPrice"; }));
    EXPECT_EQ(tab.stageCounter->text, "0/6");
    EXPECT_EQ(tab.chestButton->LocalScale().x, 1);
}

// He looks at it while he takes a reward that brings the level.
TEST_F(RaidsTest, APageThatIsUnlockedBeforeHisEyesOpensAnew) {
    tab.PostClose();
    auto experience = std::exchange(player.experience, 0);
    player.raidProfile = nullptr;
    tab.PostOpen();
    EXPECT_EQ(Asked("getRaidInformation"), 0);
    profile->OnLevelUp(9);
    player.experience = experience;
    game.Pass(0.2f);
    EXPECT_EQ(Asked("getRaidInformation"), 1);
    profile->OnLevelUp(10);
    game.Pass(0.2f);
    EXPECT_EQ(Asked("getRaidInformation"), 0);
}

TEST_F(RaidsTest, ABattleThatEndsBehindTheMenuCounts) {
    Call(R"(["raidUser", "SetRaidBattle", {"raidsBattles": 2}])");
    EXPECT_EQ(tab.battlesText->text, "1/3");
    Call(R"(["raidUser", "GameResultRaidBattle", {"raidStage": 2, "raidsBattles": 2}])");
    EXPECT_EQ(tab.stageCounter->text, "2/6");
    EXPECT_EQ(Asked("getRaidStageReward"), 1);
}

// It had been left for the menu. Whoever asks for another one at that moment gets no answer.
TEST_F(RaidsTest, ABattleThatWinsTheRaidEndsTheSearchForAnother) {
    tab.TryPlay();
    EXPECT_EQ(Asked("findMatchRaidBattle"), 1) << "with a deck that the game has put together";
    Call(R"(["raidUser", "GameResultRaidBattle", {"raidStage": 2, "raidsBattles": 2}])");
    EXPECT_EQ(Asked("closeSearchMatch"), 0);
    Call(R"(["raidUser", "GameResultRaidBattle", {"raidStage": 6, "raidsBattles": 1}])");
    EXPECT_EQ(Asked("closeSearchMatch"), 1);
}

TEST_F(RaidsTest, AfterTheLastRaidNothingIsLeftToPlay) {
    auto last = game.Get<RaidParamsList>()->raidParams->queueOfRaids.Last();
    Raid().raidsDone.Set(last, false);
    game.Get<RaidProfileController>()->OnUpdateRaidInformation();
    EXPECT_FALSE(FindFirst<RaidItem>());
    EXPECT_FALSE(tab.chestButton->IsActive());
    tab.TryPlay();
    tab.OpenDeck();
    EXPECT_FALSE(FindFirst<RaidDeckWindow>()->isShowing);
}

TEST_F(RaidsTest, WithoutARaidThePageOpensAndNothingCanBePlayed) {
    Call(R"(["raidUser", "SetRaidInformation", {"raidsBattles": 3}])");
    EXPECT_TRUE(tab.allDone->IsActive());
    EXPECT_FALSE(FindFirst<RaidItem>());
    tab.TryPlay();
    tab.OpenDeck();
    EXPECT_FALSE(FindFirst<RaidDeckWindow>()->isShowing);
    SetRaid(R"("raidsBattles": 3)");
    EXPECT_TRUE(FindFirst<RaidItem>()) << "the first one begins";
}

TEST_F(RaidsTest, ABattleIsFreeOrPaidFor) {
    int enough = std::exchange(game.Get<RaidParamsList>()->raidParams->minCardsForRaid, 99);
    tab.TryPlay();
    EXPECT_TRUE(FindFirst<RaidDeckWindow>()->isShowing) << "without enough cards that suit the raid";
    FindFirst<RaidDeckWindow>()->Hide();
    game.Get<RaidParamsList>()->raidParams->minCardsForRaid = enough;

    EXPECT_EQ(tab.battlesText->text, "0/3");
    Raid().raidsBattles = 0;
    Raid().raidsBattlesAttempt = 1;
    player.dogTags = 19;
    tab.TryPlay();
    EXPECT_EQ(Message(), "not_enougth_cristal");
    EXPECT_EQ(Asked("findMatchRaidBattle"), 0);
    player.dogTags = 21;
    tab.TryPlay();
    EXPECT_EQ(player.dogTags, 1);
    EXPECT_EQ(Asked("findMatchRaidBattle"), 1);

    auto& prices = game.Get<RaidParamsList>()->raidParams->dogTagsForRaidsBattles;
    prices = {0};
    tab.TryPlay();
    EXPECT_EQ(player.dogTags, 1);
    EXPECT_EQ(Asked("findMatchRaidBattle"), 1) << "this one costs nothing";

    prices = {};
    Raid().raidsBattles = 0;
    tab.TryPlay();
    EXPECT_EQ(Asked("findMatchRaidBattle"), 0) << "none is for sale";
}

TEST_F(RaidsTest, ATimeThatIsOverIsNotAskedForAtTheNetworksSpeed) {
    server.Answer("raidUser.endResetRaidBattleTimer",
                  R"([["raidUser", "ResetRaidBattleTimer", {"raidsBattles": 1, "resetRaidsBattlesTime": 5}]])");
    Raid().raidsBattles = 1;
    Raid().resetRaidsBattles = 5;
    game.Get<RaidProfileController>()->OnUpdateRaidBattleInformation();
    game.Frames(30);
    int asked = Asked("endResetRaidBattleTimer");
    EXPECT_GE(asked, 1);
    EXPECT_LE(asked, 2);
}

TEST_F(RaidsTest, ARefusedRewardFreesTheScreen) {
    server.Answer("raidUser.getRaidStageReward", "[]");
    Raid().raidStage = 2;
    game.Get<RaidProfileController>()->OnUpdateRaidInformation();
    EXPECT_TRUE(IsWaiting());
    game.Pass(8);
    EXPECT_FALSE(IsWaiting());
}

// A finger that drags the battle screen in may let it go again.
TEST_F(RaidsTest, NothingIsAskedBeforeThePageIsThere) {
    auto& pager = *FindFirst<HorizontalScrollSnap>();
    pager.MoveToScreen(3);
    game.Pass(2);
    Raid().raidStage = 2;
    Asked("");
    pager.OnBeginDrag(nullptr);
    pager.OnEndDrag(nullptr);
    game.Pass(1);
    EXPECT_FALSE(IsWaiting());
    EXPECT_EQ(Asked("getRaidStageReward"), 0);
    pager.MoveToScreen(2);
    game.Pass(1);
    EXPECT_EQ(Asked("getRaidStageReward"), 1);
}

}
