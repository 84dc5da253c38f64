#include "client/common/global_controller.h"
#include "client/deck/screen/deck_controller.h"
#include "client/mainmenu/battle_controller.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/menu_tutorials.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/quit_wnd.h"
#include "client/ui/waiting_window.h"
#include "engine/ui/button.h"
#include "engine/window/screen.h"
#include "tests/support/newcomer_test.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;

class MenuTutorialTest : public NewcomerTest {
protected:
    // As the battles leave him
    void EnterAfterVictory(int step) {
        Start();
        game.Get<ProfileController>()->SetStepBattleTutorial(step);
        Set(std::array{is_completed_step_0, is_completed_step_1, is_completed_step_2}[step], true);
        EnterMenuBehindFirstBattle();
        Told();  // what other tests have left
    }
    void Restart() {  // he had ended the program
        Start();
        EnterMenuBehindFirstBattle();
    }
    // Later and later, so that it happens at every moment
    void InterruptEachStep(const std::function<void()>& interrupt) {
        struct { int victory; TriggerBoolParameters end; } visits[] = {
            {0, is_upgrade_btn}, {1, is_decks_general_properties}, {2, is_free_chest_end}};
        for (auto [victory, end] : visits) {
            EnterAfterVictory(victory);
            for (int turns = 4; !Is(end)(); turns += 4) {
                for (int i = 0; i < turns && !Is(end)(); ++i) {
                    Pass(0.5f);
                    Answer();
                }
                interrupt();
                ASSERT_LT(turns, 60) << victory;
            }
        }
    }
    void ExpectFree() {
        EXPECT_FALSE(FindFirst<TutorialPanel>()->isShowing);
        EXPECT_FALSE(FindFirst<LockPanel>()->isLock);
    }
};

TEST_F(MenuTutorialTest, LeadsFromTheFirstChestToTheDailyRewards) {
    EnterAfterVictory(0);
    EXPECT_EQ(Follow(Is(is_upgrade_btn)), "12 13 14 15 16 17 ");
    EnterAfterVictory(1);
    EXPECT_EQ(Follow(Is(is_decks_general_properties)), "29 30 31 32 33 34 ");
    EnterAfterVictory(2);
    EXPECT_EQ(Follow(Is(is_name_player_end)), "45 46 -2 ");
    EXPECT_FALSE(game.Get<GlobalController>()->isMainTutorialActive);
    EXPECT_EQ(Follow(Is(is_free_chest_end)), "47 48 ");
    Pass(3);
    ExpectFree();
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(2);
    EXPECT_EQ(Follow(Is(is_daily_end)), "53 ");
    Pass(3);
    ExpectFree();
}

// The chests bring cards that the next lesson needs. Whoever has missed them gets them with his name.
TEST_F(MenuTutorialTest, NobodyFightsWithoutHisCards) {
    for (int step : {0, 1}) {
        EnterAfterVictory(step);
        FindFirst<MenuBattles>()->Play();
        Pass(2);
        EXPECT_EQ(Scenes::ActiveName(), "main_menu");
    }
    EnterAfterVictory(2);
    auto& profile = *game.Get<ProfileController>();
    auto& global = *game.Get<GlobalController>();
    EXPECT_LT(profile.GetCurrentDeck().Count(), global.maxSlots);
    Follow(Is(is_name_player_end));
    EXPECT_EQ(profile.GetCurrentDeck().Count(), global.maxSlots);
    for (auto& [card, real] : global.cardsAfterTutorial)
        EXPECT_EQ(profile.profileData->GetCardCount(card), real->cardCount) << NameOf(card);
}

// He comes with the second chest, but the server has him in the decks from the beginning.
TEST_F(MenuTutorialTest, ADeckThatChangesBetweenTheLessonsKeepsItsCommander) {
    EnterAfterVictory(0);
    IDeckScreen& screen = *FindFirst<DeckController>();
    auto deck = screen.ShownDeck();
    std::swap(deck[0], deck[1]);
    screen.OnPutCard(deck[0], deck[1]);
    EnterAfterVictory(1);
    Follow(Is(is_decks_general_properties));
    Restart();
    auto commander = CardInfo::CardType::CommanderInfantryOperations;
    EXPECT_TRUE(game.Get<ProfileController>()->GetCurrentDeck().Contains(commander));
}

TEST_F(MenuTutorialTest, GoesOnAfterEachStep) {
    InterruptEachStep([this] { Restart(); });
}

TEST_F(MenuTutorialTest, GoesOnAfterALostLine) {
    InterruptEachStep([this] {
        Cut();
        Until([] { return Scenes::ActiveName() == "main_menu" && !FindFirst<WaitingWindow>()->isShowing; });
    });
}

// He has the game again, and an account in which a chest counts down.
TEST_F(MenuTutorialTest, OpensItsChestBesideAnotherThatCountsDown) {
    EnterAfterVictory(0);
    auto other = New<ChestSlot>();
    other->slotNumber = 1;
    other->chestType = ChestType::Soldier;
    other->timeToOpen = 4e12;  // in 2096
    other->totalTime = 3600;
    FindFirst<MenuChestController>()->slots[1]->SetChestState(other);
    EXPECT_EQ(Follow(Is(is_upgrade_btn)), "12 13 14 15 16 17 ");
}

// No chest is there, or a window lies over it. The guide looks for it without a word to anybody.
TEST_F(MenuTutorialTest, WaitsWithoutHoldingThePlayer) {
    EnterAfterVictory(0);
    auto* panel = FindFirst<TutorialPanel>();
    auto& slot = *FindFirst<MenuChestController>()->slots.First();
    auto& settings = *FindFirst<SettingsWnd>();
    auto chest = slot.chestSlot();
    int announced = 0;
    game.Get<TriggerSystem>()->TriggerReady.Add([&](String) { ++announced; });
    struct { const char* name; std::function<void()> begin, end; } hindrances[] = {
        {"no chest", [&] { slot.SetChestState(New<ChestSlot>()); }, [&] { slot.SetChestState(chest); }},
        {"a window", [&] { settings.Show(); }, [&] { settings.Hide(); }}};
    for (auto& [name, begin, end] : hindrances) {
        panel->Hide(true);
        begin();
        game.Get<TriggerSystem>()->ForceTriggerReady("tutorial_first_chest_0");
        Pass(5);
        ExpectFree();
        EXPECT_EQ(std::exchange(announced, 0), 1);
        end();
        Pass(1);
        EXPECT_TRUE(panel->isShowing) << name;
    }
}

// The reminder of the next battle ends with it.
TEST_F(MenuTutorialTest, EachButtonWorksWhileTheGuideReminds) {
    EnterAfterVictory(0);
    Follow(Is(is_upgrade_btn));
    auto* pager = FindFirst<HorizontalScrollSnap>();
    auto* panel = FindFirst<TutorialPanel>();
    struct { const char* button; PanelScreenType screen; } taps[] = {
        {"ShopButton", PanelScreenType::Shop}, {"BattleButton", PanelScreenType::Battle}};
    for (auto [button, screen] : taps) {
        Until([=, this] { Pass(0.02f); return panel->isShowing; });
        Do(std::string("wait 1; tap ") + button);
        EXPECT_FALSE(panel->isShowing) << button;
        Pass(0.5f);
        EXPECT_EQ(pager->currentScreen, int(screen));
    }
}

TEST_F(MenuTutorialTest, RemindsNobodyWhoReads) {
    EnterAfterVictory(0);
    Follow(Is(is_upgrade_btn));
    auto& panel = *FindFirst<TutorialPanel>();
    auto& settings = *FindFirst<SettingsWnd>();
    auto& message = *FindFirst<NotificationWnd>();
    settings.Show();
    message.Show("fb_not_available", false, false);
    Pass(1);
    message.Hide();
    Pass(8);
    settings.Hide();
    Pass(1);
    EXPECT_FALSE(panel.isShowing);
    Pass(8);
    EXPECT_TRUE(panel.isShowing);
}

TEST_F(MenuTutorialTest, PointsAtTheSameThingOnAnUnfoldedPhone) {
    EnterAfterVictory(0);
    auto* panel = FindFirst<TutorialPanel>();
    auto* pager = FindFirst<HorizontalScrollSnap>();
    for (auto page : {PanelScreenType::Battle, PanelScreenType::Deck}) {  // the first chest, and the card from it
        Follow([=] { return panel->isShowing && pager->currentScreen == int(page); });
        for (Vector2 size : {Vector2{1080, 1920}, {1768, 2208}, {1080, 2340}, {1080, 1920}}) {
            Screen::size = size;
            Pass(2);
            ASSERT_TRUE(panel->isShowing);
            auto& target = *panel->currentBuilder->target;
            auto finger = PointOn(target, OnScreen(*panel->hand->pointer));
            auto low = target.rectangle->Low(), high = target.rectangle->High();
            EXPECT_TRUE(finger.x > low.x && finger.x < high.x && finger.y > low.y && finger.y < high.y)
                << int(page) << " " << size.x << " " << finger.y - low.y;
        }
    }
}

// A button that he has pressed holds him for a moment only.
TEST_F(MenuTutorialTest, CantBeSkippedWhileTheGuideHoldsThePlayer) {
    EnterAfterVictory(0);
    auto& skip = *FindFirst<BattleController>()->skipTutorBtn;
    auto& lock = *FindFirst<LockPanel>();
    for (int frame = 0, dead = 0; frame < 1000 && !Is(is_first_chest_open_end)(); ++frame) {
        Pass(0.02f);
        dead = lock.isLock && skip.interactable ? dead + 1 : 0;
        ASSERT_LT(dead, 15) << frame;
        if (frame % 25 == 0) Answer();
    }
}

// He goes back just after he has tapped the chest, whose window comes all the same.
TEST_F(MenuTutorialTest, WaitsUntilThePlayerHasSaidWhetherHeLeaves) {
    EnterAfterVictory(0);
    auto* panel = FindFirst<TutorialPanel>();
    auto& chest = *FindFirst<UnlockCrateWindow>();
    Until([&] { Pass(0.1f); return panel->isShowing; });
    Pass(1);
    game.Tap(*panel->hand->pointer);
    FindFirst<QuitWnd>()->Show();
    Until([&] { Pass(0.1f); return chest.isShowing; });
    Pass(4);
    ExpectFree();
    FindFirst<QuitWnd>()->Hide();
    Pass(1);
    EXPECT_TRUE(panel->isShowing);
}

TEST_F(MenuTutorialTest, ShowsEachFeatureWhereThePlayerMeetsIt) {
    EnterMenu();
    auto& pager = *FindFirst<HorizontalScrollSnap>();
    auto& tabs = *FindFirst<PanelBattleTabs>();
    struct { TriggerBoolParameters start, end; int screen, tab; const char* step; } cases[] = {
        {is_glory_chest_start, is_glory_chest_end, 2, 0, "50 "},
        {is_direct_control_start, is_direct_control_end, 2, 0, "51 "},
        {is_emoji_start, is_emoji_end, 1, 0, "52 "},
        {is_treasure_start, is_treasure_end, 2, 3, "54 "},
        {is_raid_start, is_raid_end, 2, 2, "55 "},
        {is_clan_war_start, is_clan_war_end, 2, 4, "56 "}};
    for (auto& c : cases) {
        pager.MoveToScreen(3);
        tabs.SelectTab(1);
        Told();
        Set(c.start, true);
        ExpectFree();
        Pass(4);
        ExpectFree();
        pager.MoveToScreen(c.screen);
        tabs.SelectTab(c.tab);
        EXPECT_EQ(Follow(Is(c.end)), c.step);
        Pass(1);
        Answer();
        Pass(1);
        ExpectFree();
    }
}

// The window of a new arena comes half a second after the one that was open.
TEST_F(MenuTutorialTest, WaitsUntilTheRoadHasShownItsRewards) {
    EnterMenu();
    auto& arena = *FindFirst<BattlePointsDetailsWindow>();
    FindFirst<WindowLineController>()->HideCurrentWnd();  // the daily one
    FindFirst<SettingsWnd>()->Show();
    game.Get<ProfileController>()->AddIdBattlePointsRewardNeedShow("unlock_arena_2");
    FindFirst<BattlePointsRewardController>()->Init();
    Set(is_glory_chest_start, true);
    Pass(1.1f);
    game.Tap(*FindByName("SettingsWnd")->Child("Root")->Child("Panel")->Child("Close"));
    Until([&] { Pass(0.1f); return arena.isShowing; });
    Pass(2);
    ExpectFree();
    arena.ConfirmClk();
    Until([this] { Pass(0.1f); return FindFirst<TutorialPanel>()->isShowing; });
}

TEST_F(MenuTutorialTest, WhoeverSkipsItOnlyChoosesAName) {
    EnterAfterVictory(0);
    Follow(Is(is_upgrade_btn));
    FindFirst<MenuTutorials>()->SkipTutorial();
    FindFirst<NotificationWnd>()->OnButtonLeft();  // after which he logs in anew
    Restart();
    EXPECT_EQ(Follow(Is(is_name_player_end)), "45 46 -2 ");
    FindFirst<PanelBattleTabs>()->SelectTab(1);
    EXPECT_EQ(Follow(Is(is_free_chest_end)), "47 48 ");
    Pass(1);
    EXPECT_FALSE(FindFirst<OpenCrateWindow>()->isShowing) << "his tap only closes what explains the chest";
}

TEST_F(MenuTutorialTest, LeavesAnOldPlayerAlone) {
    PlayAs("veteran");
    auto& tabs = *FindFirst<PanelBattleTabs>();
    for (int tab = 5; tab-- > 0;) {
        FindFirst<WindowLineController>()->HideCurrentWnd();
        tabs.SelectTab(tab);
        Pass(2);
        ExpectFree();
    }
}

}
