#include "base/values/memory.h"
#include "base/values/record_table.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/quit_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/lists/exp_for_level_list.h"
#include "common/triggers/trigger_system.h"
#include "engine/input/fingers.h"
#include "engine/input/on_screen_keyboard.h"
#include "engine/scenes/find.h"
#include "engine/sound/audio_source.h"
#include "engine/sound/speaker.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

struct MainMenuTest : LoggedIn {
    HorizontalScrollSnap* pager = nullptr;

    void SetUp() override {
        Scenes::Load("main_menu");
        game.Frames(30);
        pager = FindFirst<HorizontalScrollSnap>();
    }
    void Tap(SceneObject* button) {
        game.Tap(*button);
        game.Frames(60);
    }
    void Swipe(float way) {
        auto feed = [&](WindowEvent::Kind kind, float x) {
            Fingers::Take({.kind = kind, .place = {x, 1000}});
            game.Frames(1);
        };
        feed(WindowEvent::FingerDown, 540);
        for (float x : {0.25f, 0.5f, 0.75f, 1.f}) feed(WindowEvent::FingerMoved, 540 + way * x);
        feed(WindowEvent::FingerUp, 540 + way);
        game.Frames(60);
    }
    std::string Failures() {
        auto log = game.TakeLog();
        return log.find("error: ") == std::string::npos ? "" : log;
    }
};

TEST_F(MainMenuTest, ShowsWhatThePlayerHas) {
    auto& player = *profile->profileData;
    EXPECT_EQ(FindByPath("Canvas/Menu/Top/Ammo/Amount")->Get<Text>()->text, std::to_string(player.ammo));
    EXPECT_EQ(FindByPath("Canvas/Menu/Top/DogTags/Amount")->Get<Text>()->text, std::to_string(player.dogTags));
    profile->SetAmmo(77);
    EXPECT_EQ(FindByPath("Canvas/Menu/Top/Ammo/Amount")->Get<Text>()->text, "77");
    EXPECT_EQ(Failures(), "");
}

TEST_F(MainMenuTest, WhoeverLacksMoneyIsLedToTheShop) {
    for (auto* counter : {"Ammo", "DogTags"}) {
        pager->FixPosScreen(3);
        Tap(FindByPath("Canvas/Menu/Top")->Child(counter)->Child("Add"));
        EXPECT_EQ(pager->CurrentScreen(), 0);
    }
}

TEST_F(MainMenuTest, WithoutATableOfLevelsOnlyTheLevelIsMissing) {
    game.Get<ExpForLevelList>()->Init({});
    SetUp();
    EXPECT_EQ(FindByPath("Canvas/Menu/Top")->Find("Points/BattlePointsText")->Get<Text>()->text,
              std::to_string(profile->profileData->battlePoints));
    Tap(FindByPath("Canvas/Menu/Top/Ammo/Add"));
    EXPECT_EQ(pager->CurrentScreen(), 0);
}

TEST_F(MainMenuTest, PlaysItsMusicAndClicks) {
    auto heard = [] {
        std::string names;
        for (auto& sound : AudioSource::Sounds()) names += sound.clip->name.Text() + " ";
        return names;
    };
    EXPECT_EQ(heard(), "menu_music ");
    FindByName("ShopButton")->Get<Button>()->Click();
    EXPECT_EQ(heard(), "menu_music common_simple_click ");
}

TEST_F(MainMenuTest, TheBackKeyClosesWindowsAndThenLeaves) {
    auto& quit = *FindFirst<QuitWnd>();
    auto& message = *FindFirst<NotificationWnd>();
    auto goBack = [&] {
        Fingers::Take({.kind = WindowEvent::KeyDown, .key = WindowEvent::Escape});
        game.Frames(1);
        Fingers::Take({.kind = WindowEvent::KeyUp, .key = WindowEvent::Escape});
        game.Frames(1);
    };
    message.Show("ads_unavailable", false, false);
    goBack();
    EXPECT_FALSE(message.isShowing || quit.isShowing);
    auto keyboard = OnScreenKeyboard::Open();
    goBack();
    EXPECT_TRUE(keyboard->IsDone() && !quit.isShowing);
    FindFirst<TutorialPanel>()->CreateBuilder()->Show();
    goBack();
    EXPECT_TRUE(quit.isShowing);
    message.Show("ads_unavailable", false, false);
    goBack();
    EXPECT_TRUE(message.isShowing && !quit.isShowing) << "it came below the question, so nobody has read it";
    goBack();
    EXPECT_FALSE(message.isShowing || quit.isShowing);

    auto cover = FindFirst<WaitingWindow>()->Cover();
    goBack();
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing) << "the server has yet to answer";
    cover = nullptr;

    game.Get<GlobalController>()->isMainTutorialActive = true;
    message.Show("ads_unavailable", false, false);
    goBack();
    EXPECT_TRUE(message.isShowing && quit.isShowing);
    game.Pass(1);
    Tap(quit.object->Find("Root/Panel/Body/No"));
    EXPECT_FALSE(quit.isShowing) << "another window lies over it";
    goBack();
    goBack();
    EXPECT_TRUE(message.isShowing && quit.isShowing) << "in the tutorial the key only asks";
}

// Each section in turn, from the player's decks to his daily bonus.
TEST_F(MainMenuTest, OpensWhateverTheServerLeavesOut) {
    for (auto& section : login->Table().fields) {
        if (section.kind != Kind::Record) continue;
        LogInAgain();
        SetReference(MemoryOf(*login) + section.offset, nullptr);
        profile->profileData = New<ProfileData>(*profile->playerData, *game.Get<GlobalController>(),
                                                *game.Get<TriggerSystem>(), *login);
        game.TakeLog();
        SetUp();
        for (int screen = 0; screen < 5; ++screen) {
            pager->FixPosScreen(screen);
            game.Frames(3);
        }
        EXPECT_EQ(Failures(), "") << section.name;
    }
}

TEST_F(MainMenuTest, AStepThatFailsLeavesTheOthersTheirTurn) {
    game.Get<CardSlotMachineParamsController>()->cardSlotMachineParams = nullptr;
    game.Get<MenuParamsListController>()->menuParamsList = nullptr;
    profile->profileData->experience = 1'000'000;
    SetUp();
    EXPECT_FALSE(FindFirst<MainMenuSceneController>()->mainMenuLock->IsActive());
    EXPECT_TRUE(game.Await([&] { return server.Await("clanUser.getClanWarStartupCheck", 1, 0); }));
}

// A button opens a screen before it is told so, and a swipe opens neighbours that are never shown.
TEST_F(MainMenuTest, EveryScreenBearsEveryWayToIt) {
    for (int from = 0; from < 5; ++from)
        for (auto* button : {"ShopButton", "DecksButton", "BattleButton", "ClansButton", "PlayerButton"}) {
            pager->FixPosScreen(from);
            Tap(FindByName(button));
            EXPECT_EQ(FindByName(button)->Order(), pager->CurrentScreen());
        }
    for (float way : {-300.f, 300.f, -40.f})
        for (int from = 0; from < 5; ++from) {
            pager->FixPosScreen(from);
            game.Frames(1);
            Swipe(way);
            EXPECT_EQ(pager->CurrentScreen(), way == -40 ? from : std::clamp(from + (way < 0 ? 1 : -1), 0, 4));
        }
    EXPECT_EQ(Failures(), "");
}

}
