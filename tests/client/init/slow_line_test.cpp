#include "client/arena/ui/chest_reward_panel.h"
#include "client/mainmenu/menu_battles.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_click_handler.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

// A phone far from any town, where a login takes half a minute.
struct SlowLineTest : SessionTest {
    static constexpr float Slow = 1000, Dead = 0.001f;  // bytes a second

    void Begin() {
        for (auto flag : {TriggerBoolParameters::is_name_player_end, TriggerBoolParameters::is_completed_step_0})
            Set(flag, true);
        Accept();
        server->Narrow(Slow);
        LoadInit();
    }
    void AskForMuch() {
        EnterMenu();
        server->Narrow(Slow);
        Event<Ref<GetProfileServerArgs>> heard;
        heard.Add([this](auto) { isAnswered = true; });
        game.Get<ServerRequests>()->Claim("profile", "getProfileUser", New<GetProfileUserArgs>("en"), {
            Answer(game.Get<Profile>()->OnGetProfileServer, heard)});
    }
    int Connections() {
        auto& global = *game.Get<GlobalController>();
        return global.countConnectionInSession + global.countReconnectionInSession;
    }
    float SecondsUntilNextConnection() {
        int old = Connections();
        float seconds = 0;
        for (; Connections() == old && seconds < 60; seconds += 0.1f) Pass(0.1f);
        return seconds;
    }

    bool isAnswered = false;
};

TEST_F(SlowLineTest, TheGameGetsIn) {
    Begin();
    EXPECT_TRUE(game.Await([] { return Scenes::ActiveName() == "main_menu"; }));
    EXPECT_EQ(Connections(), 1);
}

TEST_F(SlowLineTest, WhatIsAskedInTheMenuHasItsAnswer) {
    AskForMuch();
    EXPECT_TRUE(game.Await([this] { return isAnswered; }));
    EXPECT_EQ(Connections(), 1);
}

TEST_F(SlowLineTest, OneThatDiesInTheMiddleOfAMessageIsNoticed) {
    Begin();
    Pass(15);
    server->Narrow(Dead);
    EXPECT_NEAR(SecondsUntilNextConnection(), 7 + 2, 0.5f);
    game.End();
    Start();
    server->Narrow(0);
    AskForMuch();
    Pass(15);
    server->Narrow(Dead);
    EXPECT_NEAR(SecondsUntilNextConnection(), 5 + 3 + 1, 1);
}

// As on a train. None of the breaks makes the next one longer.
TEST_F(SlowLineTest, ABattleSurvivesItsBreaksAndTellsHowItHasEnded) {
    PlayAs("regular");
    int trophies = game.Get<ProfileController>()->profileData->battlePoints;
    FindFirst<MenuBattles>()->Play();
    ASSERT_TRUE(game.Await([] { return Scenes::ActiveName() == "arena"; }));
    Pass(3);
    server->Narrow(20'000);
    for (int i = 0; i < 5; ++i) {
        Cut();
        float seconds = 0;
        for (; FindFirst<WaitingWindow>()->isShowing && seconds < 60; seconds += 0.1f) Pass(0.1f);
        EXPECT_LT(seconds, 10);
        ASSERT_EQ(Scenes::ActiveName(), "arena");
    }
    game.Get<ClientRpcController>()->Send("cheater", "cheaterLose", New<CheaterLoseArgs>(""));
    ASSERT_TRUE(game.Await([this] { return !server->PlayedBattle(); }));
    Cut();
    EXPECT_TRUE(game.Await([] {
        auto* result = FindFirst<ChestRewardPanel>();
        return result && result->btnClickOk->isInteractable;
    }));
    EXPECT_EQ(game.Get<ProfileController>()->profileData->battlePoints, trophies - 14) << "it counts once";
}

TEST_F(SlowLineTest, AServerThatOnlySpeaksOfOthersIsLeftAtLast) {
    EnterMenu();
    server->Lose({"time.getServerTime"}, false);
    int old = Connections(), seconds = 0;
    for (; Connections() == old && seconds < 300; seconds += 3) {
        server->Call(R"([["profile", "NotifyFriendInBattle", {"userId": "player-1"}]])");
        Pass(3);
    }
    EXPECT_NEAR(seconds, 120 + 10, 10);
}

}
