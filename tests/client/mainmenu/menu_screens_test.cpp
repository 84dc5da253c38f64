#include "client/common/display_resolution_controller.h"
#include "client/common/global_controller.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/battle_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/lock_screen_window.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/profile.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/exp_for_level_list.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/window/screen.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

struct MenuScreensTest : LoggedIn {
    GlobalController& global = *game.Get<GlobalController>();

    void SetUp() override { Enter(); }
    void Enter() {
        Scenes::Load("main_menu");
        game.Frames(30);  // until the menu can be touched
    }
    void SetLevel(int level) {  // as the player sees it
        profile->profileData->experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(level - 1);
        profile->OnUpdateProfile();
    }
    static std::string TextOf(std::string_view name) { return FindByName(name)->GetBelow<Text>(true)->text; }
    static bool IsLocked(std::string_view page) {
        return FindByName(page)->Child("Lock")->Get<GroupFader>()->opacity == 1;
    }
};

TEST_F(MenuScreensTest, BarsAndScreensKeepClearOfANotchAlsoWhenThePhoneIsUnfolded) {
    struct { float height, above, below; } cases[] = {{2200, 18, 18}, {2279, 42, 18}, {2340, 62, 44}, {1920, 0, 0}};
    auto edge = [](const char* name, Vector2 corner) { return FindByName(name)->World().At({0, corner.y, 0}).y; };
    for (auto& test : cases) {
        Screen::size = {1080, test.height};
        game.Frames(1);
        for (auto* name : {"Top", "Battle"})
            EXPECT_NEAR(edge(name, FindByName(name)->rectangle->High()), test.height - test.above, 1) << name;
        for (auto* name : {"Bottom", "Battle"})
            EXPECT_NEAR(edge(name, FindByName(name)->rectangle->Low()), test.below, 1) << name;
    }
}

TEST_F(MenuScreensTest, TheBattleScreenShowsTheArena) {
    EXPECT_EQ(TextOf("ArenaPlate"), "Arena 2. Pine Forest");
    game.Get<Profile>()->OnSetRank(New<SetRankArgs>(3, "arena_3", "arena_3", nullptr));
    EXPECT_EQ(TextOf("ArenaPlate"), "Arena 3. River Crossing");
    EXPECT_EQ(TextOf("PlayBtnNationText"), "USA");
    game.Get<ArenasInfoList>()->arenasInfoList[0]->arenaKey = "arena_99";  // of a later version
    game.Get<Profile>()->OnSetRank(New<SetRankArgs>(1, "arena_99", "arena_99", nullptr));
    EXPECT_FALSE(FindByName("ArenaPlate"));
}

TEST_F(MenuScreensTest, TheBattleScreenCountsTheFirstBattles) {
    auto isShown = [] { return FindFirst<BattleTutorialPanel>() && FindByName("SkipTutorBtn"); };
    EXPECT_FALSE(isShown());
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_name_player_end, false);
    profile->playerData->completedStepBattleTutorial = 1;
    Enter();
    EXPECT_TRUE(isShown());
    EXPECT_EQ(TextOf("BattleTutorialPanel"), "2/3");
}

TEST_F(MenuScreensTest, PagesOpenWithThePlayersLevel) {
    auto& tabs = *FindFirst<PanelBattleTabs>();
    int level = game.Get<LevelRewardParamsList>()->GetById("unlock_raid")->level;
    SetLevel(level - 1);
    EXPECT_TRUE(IsLocked("RaidPage"));
    game.Tap(*FindByName("RaidTab"));
    EXPECT_EQ(tabs.currentBtnIndex, 2) << "a locked page can be looked at";
    profile->OnLevelUp(level - 1);  // counted from 0; the profile has it later
    EXPECT_FALSE(IsLocked("RaidPage"));
    SetLevel(level);
    EXPECT_FALSE(IsLocked("RaidPage"));
    EXPECT_TRUE(FindByName("RaidPage")->Get<Canvas>()->isDrawn);
    EXPECT_FALSE(FindByName("MainPage")->Get<Canvas>()->isTouched);

    Enter();
    EXPECT_EQ(FindFirst<PanelBattleTabs>()->currentBtnIndex, 2) << "back from a battle";
    global.isMainTutorialActive = true;
    FindFirst<PanelBattleTabs>()->CheckTabsLock();
    EXPECT_FALSE(FindByName("RaidTab")->Get<Button>()->CanBeUsed());
}

TEST_F(MenuScreensTest, TheSecondBarBelongsToThreeScreens) {
    auto& pager = *FindFirst<HorizontalScrollSnap>();
    std::string titles;
    for (int screen : {0, 1, 3, 4, 2}) {
        pager.MoveToScreen(screen);
        game.Pass(1);
        bool isShown = FindFirst<MenuPanelTopAdditional>()->Get<GroupFader>()->opacity == 1;
        titles += (isShown ? TextOf("TxtTitle") : "none") + " ";
    }
    EXPECT_EQ(titles.substr(titles.find("Clans")), "Clans Player Headquarters ");
    EXPECT_TRUE(titles.starts_with("none"));
}

TEST_F(MenuScreensTest, TheTopBarCountsWhatFliesIn) {
    auto& bar = *FindFirst<MenuPanelTop>();
    auto& levels = *game.Get<ExpForLevelList>();
    bar.SetExpAnim(levels.GetExpirienceByLevel(4), 3, true);  // just at the end of this level
    EXPECT_EQ(bar.expFill->fill, 1);
    EXPECT_EQ(bar.lvlText->text, "4");
    EXPECT_GT(bar.experienceIconAnim->LocalScale().x, 1);
    bar.SetAmmoAnim(77, true);
    EXPECT_EQ(bar.ammoText->text, "77");

    auto& fader = *bar.Get<GroupFader>();
    bar.Hide();
    game.Pass(1);
    bar.ShowNoFunctionaly();
    game.Pass(2);
    bar.ShowNoFunctionaly();
    game.Pass(2);
    EXPECT_EQ(fader.opacity, 1);
    EXPECT_FALSE(fader.isInteractable);
    game.Pass(1);
    EXPECT_EQ(fader.opacity, 0);
}

TEST_F(MenuScreensTest, AFriendWhoWantsToFightIsShownAndLeadsToTheClans) {
    auto& banner = *FindFirst<MenuRequestFriendlyBattleTop>();
    auto call = [&] {
        game.Get<Profile>()->OnShowRequestFriendlyBattle(New<ShowRequestFriendlyBattleArgs>("player-2", "Anna"));
    };
    call();
    EXPECT_TRUE(banner.requestFriendlyBattleTop->IsActive());
    EXPECT_EQ(banner.txtRequestFriendlyBattleTop->text, "Anna invites you to a friendly battle");
    profile->HideRequestFriendlyBattle();  // he has answered
    EXPECT_FALSE(banner.requestFriendlyBattleTop->IsActive());
    call();
    banner.GoToFriendTab();
    game.Pass(1);
    EXPECT_EQ(FindFirst<HorizontalScrollSnap>()->CurrentScreen(), 3);
    EXPECT_EQ(global.innerTab.Get(PanelScreenType::Clans), 4);
    call();
    EXPECT_FALSE(banner.requestFriendlyBattleTop->IsActive());
}

TEST_F(MenuScreensTest, TopClansOpenTogetherWithTheClans) {
    auto setPoints = [&](int points) {
        profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", points);
        profile->OnUpdateProfile();
        return FindByName("ClansTab")->Get<Button>()->interactable;
    };
    EXPECT_FALSE(setPoints(0));
    EXPECT_TRUE(IsLocked("Clans"));
    EXPECT_TRUE(setPoints(5000));
    EXPECT_FALSE(IsLocked("Clans"));
}

TEST_F(MenuScreensTest, AWindowLiesOverTheOneThatOpensIt) {
    struct { const char *opener, *opened; } cases[] = {
        {"SettingsWnd", "LanguageWindow"}, {"SettingsWnd", "ChangeNameWindow"}, {"SettingsWnd", "PersonalDataWindow"},
        {"ClanInfoWindow", "PlayerProfileWindow"}, {"ChangeClanLeaderWindow", "PlayerProfileWindow"},
        {"BuyCardsWindow", "CardInfoWnd"}, {"OfferSaleWindow", "ChestRewardPopupWindow"}, {"OfferSpecialWindow", "OpenCrateWindow"}};
    auto& windows = *FindByName("Windows");
    for (auto& c : cases)
        EXPECT_LT(windows.Child(c.opener)->Order(), windows.Child(c.opened)->Order()) << c.opened;
}

TEST(VisualsController, LetsThingsRunOnlyOnAnOpenScreen) {
    BehavioursStateController screen;
    SceneObject object;
    auto& runs = *object.Add<Animator>();
    auto& stands = *object.Add<Animator>();
    stands.SetEnabled(false);
    auto state = [&] { return std::string(runs.IsEnabled() ? "runs " : "- ") + (stands.IsEnabled() ? "runs" : "-"); };
    screen.AddItems({&runs, &stands});
    EXPECT_EQ(state(), "- -");
    screen.SetVisualsActive(true);
    EXPECT_EQ(state(), "runs -");
    screen.SetVisualsActive(false);
    screen.SetItemState(&stands, true);
    EXPECT_EQ(state(), "- -");
    screen.SetVisualsActive(true);
    EXPECT_EQ(state(), "runs runs");
    screen.RemoveItem(&runs);
    screen.SetVisualsActive(false);
    EXPECT_EQ(state(), "runs -");
}

}
