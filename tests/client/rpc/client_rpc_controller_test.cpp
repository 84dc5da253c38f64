#include "client/rpc/client_rpc_controller.h"
#include <gtest/gtest.h>
#include "client/rpc/match_finder/match_finder.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/time_component.h"
#include "framework/rpc/error_arguments.h"
#include "server/data.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

struct Started : FreshCore {
    Started() { Start<ClientRpcController, TimeComponent, MatchFinder, Profile>(); }
};

class ClientRpcControllerTest : public testing::Test {
protected:
    void SetUp() override {
        game.Get<Config>()->MainWsRpcClient->url = server.Url();
        controller.OnRpcConnected.Add([this](bool isGame) { heard += isGame ? "connected " : "lost "; });
        controller.OnLogged.Add([this](String userId) { heard += "logged:" + userId + " "; });
        controller.OnRestartGame.Add([this](String token) { heard += "restart:" + token + " "; });
        controller.OnContinueGame.Add([this](String token) { heard += "continue:" + token + " "; });
        controller.OnRpcError.Add([this](Ref<ErrorArguments> error) { heard += error->errorName + " "; });
        finder.OnMatchStarted.Add([this](String arena, int, bool) { heard += "match:" + arena + " "; });
        time.OnPingAndServerTime.Add([this](DateTime, int) { heard += "time "; });
    }
    std::string Until(std::string_view what) {
        game.Await([&] { return heard.find(what) != std::string::npos; });
        return std::exchange(heard, "");
    }

    Server::GameServer server;
    Started game;
    ClientRpcController& controller = *game.Get<ClientRpcController>();
    TimeComponent& time = dynamic_cast<TimeComponent&>(*game.Get<TimeClientRpc>());
    MatchFinder& finder = *game.Get<MatchFinder>();
    std::string heard;
};

}

TEST_F(ClientRpcControllerTest, FromTheConnectionToAMatch) {
    EXPECT_FALSE(controller.IsOpened() || controller.IsAlive());
    EXPECT_FALSE(controller.Send("matchFinder", "findMatch", New<EmptyArgs>()));
    controller.ConnectToServer();
    EXPECT_EQ(Until("connected"), "connected ");
    EXPECT_FALSE(controller.Send("matchFinder", "findMatch", New<EmptyArgs>()));
    controller.LoginPvpOnServer("at_1");
    EXPECT_EQ(Until("logged"), "logged:player-1 ");
    time.GetServerTime();
    EXPECT_EQ(Until("time"), "time ");
    EXPECT_NEAR(time.Timestamp(), Server::Now() / 1000, 1);
    finder.FindMatch();
    EXPECT_EQ(Until("match"), "match:arena_2 ");

    server.CutOff();
    EXPECT_EQ(Until("lost"), "lost ");
    EXPECT_FALSE(controller.Send("matchFinder", "findMatch", New<EmptyArgs>()));
}

TEST_F(ClientRpcControllerTest, ConnectsAndLogsInAgain) {
    for (int i = 0; i < 3; ++i) {
        controller.ConnectToServer();
        EXPECT_EQ(Until("connected"), "connected ");
        controller.LoginPvpOnServer("at_1");
        controller.LoginPvpOnServer("at_1");
        EXPECT_EQ(Until("logged"), "logged:player-1 ");
        controller.CloseConnection();
        EXPECT_FALSE(controller.Send("matchFinder", "findMatch", New<EmptyArgs>()));
        EXPECT_EQ(Until("lost"), "lost ");
    }
}

TEST_F(ClientRpcControllerTest, ExchangesTheAccessToken) {
    controller.ConnectToServer();
    Until("connected");
    controller.LoginPvpOnServer("at_1");
    Until("logged");
    server.Answer("playerAuth.replaceAccessToken", "[]");
    controller.ReplaceAccessToken("at_2");  // this one is never answered
    EXPECT_TRUE(server.Await("playerAuth.replaceAccessToken"));
    server.Answer("playerAuth.replaceAccessToken", R"([["profile", "ContinueGame", "$oldAccessToken"]])");
    controller.ReplaceAccessToken("at_3");
    EXPECT_EQ(Until("continue"), "continue:at_1 ");
    server.Answer("playerAuth.replaceAccessToken", R"([["profile", "RestartGame", "$newAccessToken"]])");
    controller.ReplaceAccessToken("at_4");
    EXPECT_EQ(Until("restart"), "restart:at_4 ");
}

}
