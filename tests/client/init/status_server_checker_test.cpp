#include "client/init/status_server_checker.h"
#include <thread>
#include <gtest/gtest.h>
#include "client/common/global_controller.h"
#include "client/init/network_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/game_timer.h"
#include "client/ui/net_notification_wnd.h"
#include "engine/outside/device.h"
#include "engine/scenes/scenes.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/error_arguments.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::StatusServerCheckerTest {

std::string heard;

struct Notice : NetNotificationWnd {
    CLASS(Notice, NetNotificationWnd)
    void Show(String id, bool) override { heard += id + " "; }
};
struct Reconnection : NetworkController {
    CLASS(Reconnection, NetworkController)
    void ReconnectToServer() override { heard += "reconnect "; }
};

CATALOGUE(StatusServerCheckerTest) {
    Component<Notice>();
    Component<Reconnection>();
}

// Connected and logged in, with the watchdog on duty. Only game time passes between the steps of a test.
class StatusServerCheckerTest : public testing::Test {
protected:
    struct Started : FreshCore {
        Started() { Start<GlobalController, Profile>(); }
    };

    void SetUp() override {
        heard = "";
        game.Get<Config>()->MainWsRpcClient->url = server.Url();
        LogIn();
        auto* scene = Scenes::Make("menu");
        scene->Add<Notice>();
        scene->Add<Reconnection>();
        clock = scene->Add<GameTimer>();
        watchdog = scene->Add<StatusServerChecker>();
        game.Frames(1);
    }

    void LogIn() {
        rpc.ConnectToServer();
        Until([&] { return global.isConnectWithServer; });
        rpc.LoginPvpOnServer("at_1");
        Until([&] { return rpc.isLogin; });
    }
    void Until(const std::function<bool()>& isSo) { EXPECT_TRUE(game.Await(isSo, 0)); }
    std::string Pass(float seconds) {
        game.Pass(seconds);
        return std::exchange(heard, "");
    }

    Server::GameServer server;
    Started game;
    ClientRpcController& rpc = *game.Get<ClientRpcController>();
    GlobalController& global = *game.Get<GlobalController>();
    GameTimer* clock = nullptr;
    StatusServerChecker* watchdog = nullptr;
};

TEST_F(StatusServerCheckerTest, LeavesALostLineToTheReconnection) {
    EXPECT_EQ(Pass(5), "");
    server.CutOff();
    Until([&] { return !global.isConnectWithServer; });
    EXPECT_EQ(Pass(0.9f), "");
    EXPECT_EQ(Pass(0.7f), "reconnect ");
    EXPECT_EQ(Pass(10), "");  // it rests until it is started again
    watchdog->Start();
    EXPECT_EQ(Pass(1.1f), "reconnect ");
}

TEST_F(StatusServerCheckerTest, GivesASilentLineThreeSeconds) {
    game.time.OnPingDelay(false);
    EXPECT_EQ(Pass(2.6f), "");
    game.time.OnPingDelay(true);
    EXPECT_EQ(Pass(5), "");
    game.time.OnPingDelay(false);
    EXPECT_EQ(Pass(2.6f), "");
    game.time.OnPingAndServerTime(game.time.now, 7600);  // an answer counts, however late
    EXPECT_EQ(Pass(5), "");
    EXPECT_TRUE(rpc.IsOpened());

    game.time.OnPingDelay(false);
    EXPECT_EQ(Pass(3.9f), "");
    EXPECT_EQ(Pass(0.7f), "reconnect ");
    Until([&] { return !global.isConnectWithServer; });
    LogIn();
    watchdog->Start();
    EXPECT_EQ(Pass(5), "");  // the new line begins anew
}

TEST_F(StatusServerCheckerTest, DoesNothingWhileTheGameIsPaused) {
    global.isAppPause = true;
    server.CutOff();
    Until([&] { return !global.isConnectWithServer; });
    EXPECT_EQ(Pass(5), "");
    global.isAppPause = false;
    EXPECT_EQ(Pass(1.6f), "reconnect ");
}

TEST_F(StatusServerCheckerTest, SaysWhenTheDeviceHasNoNetwork) {
    ThisDevice::network = ThisDevice::Network::None;
    server.CutOff();
    Until([&] { return !global.isConnectWithServer; });
    EXPECT_EQ(Pass(10), "no_internet ");
    EXPECT_EQ(clock->timerState, TimerState::Paused);
}

TEST_F(StatusServerCheckerTest, SaysWhyThePlayerWasLoggedOut) {
    const char* cases[][3] = {
        {"WARNING", "AnotherDevice", ""},
        {"ERROR", "AnotherDevice", "error_another_device "},
        {"ERROR", "ServerStopped", "error_server_stopped "},
        {"ERROR", "UserRemoved", "error_user_removed "},
        {"ERROR", "UserResetted", "error_user_resetted "},
        {"ERROR", "ProfileResetted", "error_user_resetted "},
        {"ERROR", "", "error_host_unreachable "},
        {"ERROR", nullptr, "error_host_unreachable "},
    };
    for (auto& [level, message, notice] : cases) {
        server.Call(R"([["system", "onError", {"errorName": "LogoutException", "rpcMessage": "told", "errorLevel": ")" +
                    std::string(level) + (message ? R"(", "errorMessage": ")" + std::string(message) : "") + R"("}]])");
        for (std::string log; log.find("told") == log.npos; log += game.TakeLog()) game.Frames(1, 0);
        EXPECT_EQ(Pass(2), notice) << (message ? message : "no reason");
        if (!*notice) continue;
        EXPECT_FALSE(rpc.isLogin);
        Until([&] { return !global.isConnectWithServer; });
        LogIn();
        watchdog->Start();
    }
}

}
