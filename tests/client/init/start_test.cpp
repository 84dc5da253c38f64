#include <atomic>
#include "client/arena/controllers/arena_loader.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/init/init_scene_controller.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/progress_bar_hint.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

struct StartTest : SessionTest {
    ProfileController& player() { return *game.Get<ProfileController>(); }
    int Logins() {
        int count = 0;
        for (auto& request : server->TakeRequests()) count += request == "auth.loginPvp";
        return count;
    }
};

TEST_F(StartTest, AsksOnceAndKeepsItsToken) {
    LoadInit();
    Pass(5);
    EXPECT_EQ(Logins(), 0);
    Accept();
    FindFirst<InitSceneController>()->StartConnectToServer();
    Await("auth.loginPvp");
    String token = player().playerData->accessToken;
    EXPECT_TRUE(token.Text().starts_with("at_"));

    game.End();
    Start();
    LoadInit();
    Await("auth.loginPvp", 2);
    EXPECT_EQ(player().playerData->accessToken, token);

    Set(TriggerBoolParameters::is_privacy_policy_end, false);  // as after the account was deleted
    LoadInit();
    EXPECT_EQ(FindFirst<ProgressBarHint>()->Get<Text>()->text, "Content loading...");
}

TEST_F(StartTest, WhatIsToldBesideTheFirstProfileCountsOnceThatIsThere) {
    server->Answer("auth.loginPvp", R"([
        ["profile", "SetServerVersion", {}], ["profile", "SetUserId", {"userId": "player-1"}],
        ["profile", "SendOffersInfoList", {"offersInfoList": {"arena_2": {}}, "playerOffers": {}}]])");
    EnterMenu();
    EXPECT_TRUE(player().playerData->offersRewardMap.Contains("arena_2"));
}

TEST_F(StartTest, WhoeverHasANameIsThroughTheTutorialThoughTheDeviceForgotIt) {
    EnterMenu();
    EXPECT_EQ(player().GetStepBattleTutorial(), 2);
}

TEST_F(StartTest, AsksForTheFirstDataInOneFrame) {
    Accept();
    LoadInit();
    auto& connection = *game.Get<ClientRpcController>();
    Until([&] { return connection.isLogin; });
    ASSERT_TRUE(server->Await("battlePassUser.getBattlePassInformation"));  // no further frame runs
    auto requests = server->TakeRequests();
    requests.erase(requests.begin(), std::find(requests.begin(), requests.end(), "auth.loginPvp"));
    EXPECT_EQ(requests, (std::vector<std::string>{
        "auth.loginPvp", "time.getServerTime", "profile.getProfileUser", "raidUser.getRaidInformation",
        "treasureUser.getTreasureInformation", "clanUser.getProfileClanUser",
        "battlePassUser.getBattlePassInformation"}));
}

TEST_F(StartTest, TriesThreeTimesMoreBeforeANotice) {
    int port = std::stoi(server->Url().substr(server->Url().rfind(':') + 1));
    server = nullptr;
    Accept();
    LoadInit();
    std::vector<float> attempts;
    for (int frame = 0; frame < 2000 && Notice().empty(); ++frame) {
        std::string log = game.TakeLog();
        if (log.find("[ClientRpcController] ConnectToServer") != std::string::npos) {
            attempts.push_back(frame / 100.f);
            Until([&] { return (log += game.TakeLog()).find("isConnect False") != std::string::npos; });
        }
        game.Frames(1, 0.01f);
    }
    // The bar takes 25 steps of 0.05 seconds, each a frame longer; its end is looked at after 1 second,
    // and the next try follows after 2.
    ASSERT_EQ(attempts.size(), 4);
    for (int i = 0; i < 4; ++i) EXPECT_NEAR(attempts[i], 4.5f * i, 0.1f);
    EXPECT_EQ(Notice(), "error_host_unreachable");

    server = std::make_unique<Server::GameServer>(Server::GameServer::Options{.port = port});
    PressOk();
    Await("auth.loginPvp");
}

// Nobody answers there, so the connection counts as failed after the bar's half. Then it is there after all.
TEST_F(StartTest, UsesAConnectionThatOpensLate) {
    std::atomic<int> visitors = 0, messages = 0;
    Server::Listener quiet(0, {.onOpen = [&](int) { ++visitors; },
                               .onFrame = [&](int, std::string) { ++messages; },
                               .onRequest = [](auto&, auto&) { return Server::WebAnswer{404, ""}; }});
    game.Get<Config>()->MainWsRpcClient->url = "ws://127.0.0.1:" + std::to_string(quiet.Port());
    Accept();
    LoadInit();
    auto& connection = *game.Get<ClientRpcController>();
    Until([&] { return visitors == 1 && connection.IsOpened(); });
    Pass(3);
    connection.OnRpcConnected(true);
    Until([&] { return messages == 1; });
    Pass(3);
    EXPECT_EQ(visitors, 1);
    Pass(6);  // the login has no answer either
    Until([&] { return visitors == 2; });
}

TEST_F(StartTest, NamesTheAnswersThatDontComeAndTriesAgain) {
    server->Answer("raidUser.getRaidInformation", "[]");
    server->Answer("clanUser.getProfileClanUser", "[]");
    Accept();
    LoadInit();
    auto& connection = *game.Get<ClientRpcController>();
    Until([&] { return connection.isLogin; });
    Await("battlePassUser.getBattlePassInformation");
    Settle();
    game.TakeLog();
    Pass(7.1f);
    std::string log = game.TakeLog(), missing;
    for (size_t at = 0; (at = log.find("request '", at)) != std::string::npos; at += 9)
        missing += log.substr(at + 9, log.find('\'', at + 9) - at - 9) + " ";
    EXPECT_EQ(missing, "RaidUser ClanUser ");

    server = nullptr;  // the connections that follow fail, and that is told in the end
    for (int i = 0; i < 40 && Notice().empty(); ++i) Pass(0.5f);
    EXPECT_EQ(Notice(), "error_host_unreachable");
}

TEST_F(StartTest, NewsBeforeTheFirstProfileFailOnNobody) {
    server->Answer("profile.getProfileUser", "[]");
    Accept();
    LoadInit();
    Await("battlePassUser.getBattlePassInformation");
    Settle();
    game.TakeLog();
    server->Call(R"([["profile", "NewFriendRequest", {}], ["clanUser", "SendNewPlayerMessage", {}],
                     ["profile", "NotificationShow", {"text_id": "ads_unavailable"}]])");
    Settle();
    EXPECT_EQ(game.TakeLog().find("error: "), std::string::npos);
    EXPECT_TRUE(FindFirst<NotificationWnd>()->isShowing) << "he reads it while the menu loads";
}

TEST_F(StartTest, AsksAgainWhenTheProfileIsUnusable) {
    Set(TriggerBoolParameters::is_name_player_end, false);  // the tutorial needs chest slots
    server->Answer("profile.getProfileUser", R"([["profile", "GetProfileServer", {}]])");
    Accept();
    LoadInit();
    std::string log;
    Until([&] { return (log += game.TakeLog()).find("[HandlingResponses]") != log.npos; });
    Settle();
    game.TakeLog();
    Pass(6);
    EXPECT_EQ(game.TakeLog().find("[HandlingResponses]"), std::string::npos) << "whatever else comes changes nothing";
    Pass(3.2f);
    Await("auth.loginPvp", 2);
}

TEST_F(StartTest, StopsWhenTheServerSaysSo) {
    struct {
        const char *answer, *notice;
    } cases[] = {
        {R"([["profile", "SetServerVersion", {"serverVersion": "9.0", "needUpdate": true}],
            ["profile", "SetUserId", {"userId": "1"}]])", "error_need_update"},
        {R"([["profile", "SetTechnicalWork", {"message": "soon"}]])", "error_server_stopped"},
        {R"([["system", "onError", {"errorLevel": "ERROR", "errorName": "LogoutException",
                                    "errorMessage": "UserRemoved", "rpcMessage": ""}]])", "error_user_removed"},
    };
    Accept();
    for (auto& [answer, notice] : cases) {
        server->Answer("auth.loginPvp", answer);
        server->TakeRequests();
        LoadInit();
        Until([&] { return Notice() == notice; });
        Pass(20);
        EXPECT_EQ(Logins(), 1) << notice;
        EXPECT_EQ(Notice(), notice);
        EXPECT_EQ(Scenes::ActiveName(), "init");
    }
    String refused = player().playerData->accessToken;
    PressOk();
    EXPECT_NE(player().playerData->accessToken, refused) << "a new account, as the notice has promised";

    Accept();
    server->Answer("auth.loginPvp", "[]");
    LoadInit();
    Await("auth.loginPvp", 4);
    server->SendText("TechWorkActive");
    Until([&] { return Notice() == "error_server_stopped"; });
    Pass(20);
    EXPECT_EQ(Logins(), 1);
}

TEST_F(StartTest, ANewNoticeDropsTheAnswerToTheOldOne) {
    Accept();
    LoadInit();
    Await("auth.loginPvp");
    auto& notice = *FindFirst<NetNotificationWnd>();
    notice.Show("error_host_unreachable", true);
    notice.SetListener([] { ADD_FAILURE(); });
    game.Get<ClientRpcController>()->OnWsServicesMessages("TechWorkActive");
    EXPECT_EQ(Notice(), "error_server_stopped");
    PressOk();
    Await("auth.loginPvp", 2);
}

TEST_F(StartTest, ChoosesTheNextScene) {
    struct {
        const char* login;
        bool isTutorialWon;
        const char* scene;
    } cases[] = {
        {"{}", false, "arena_tutorial"},  // nearly everything is missing, and the game goes on
        {R"({"lastBattle": {"arenaName": "arena_7", "arenaUserId": 0}})", true, "arena"},
        {R"({"lastBattle": {"arenaName": "arena_8", "arenaUserId": 3}})", false, "arena"},
        {"{}", true, "main_menu"},
    };
    Accept();
    Set(TriggerBoolParameters::is_name_player_end, true);
    server->Answer("profile.readyGetRestoreData", "[]");  // else it would know of no battle
    for (auto& [login, isTutorialWon, scene] : cases) {
        server->Answer("profile.getProfileUser", R"([["profile", "GetProfileServer", )" + std::string(login) + "]]");
        Set(TriggerBoolParameters::is_completed_step_0, isTutorialWon);
        player().profileData = nullptr;
        LoadInit();
        Until([&] { return bool(player().profileData); });
        EXPECT_EQ(Scenes::ActiveName(), "init");  // until the bar has come to its half
        Pass(3);
        EXPECT_EQ(Scenes::ActiveName(), scene) << login;
    }
    EXPECT_EQ(ArenaLoader::arenaName, "arena_8");
    EXPECT_EQ(ArenaLoader::arenaSide, BattleInfo::ArenaSide::Back);
}

TEST_F(StartTest, DoesNotSeekABattleForEverThatOnlyTheLoginKnows) {
    Accept();
    Set(TriggerBoolParameters::is_name_player_end, true);
    Set(TriggerBoolParameters::is_completed_step_0, true);
    server->Answer("profile.readyGetRestoreData", R"([["battleUser", "NullGameController"]])");
    server->Answer("profile.getProfileUser",
                   R"([["profile", "GetProfileServer", {"lastBattle": {"arenaName": "arena_7", "arenaUserId": 0}}]])");
    LoadInit();
    EXPECT_TRUE(game.Await([] { return Scenes::ActiveName() == "arena"; }));
    EXPECT_TRUE(game.Await([] { return Scenes::ActiveName() == "main_menu"; }));
}

// Between the menu and a battle stands a scene of its own.
TEST_F(StartTest, LoadsWhatTheGameNames) {
    EnterMenu();
    game.Get<GlobalController>()->SetSceneLoadName("arena");
    Scenes::Load("loading");
    game.Frames(1);
    EXPECT_EQ(FindByName("Label")->Get<Text>()->text, "0%");
    game.Frames(3);
    EXPECT_NE(FindByName("Label")->Get<Text>()->text, "0%");
    game.Frames(5);
    EXPECT_EQ(Scenes::ActiveName(), "arena");
}

}
