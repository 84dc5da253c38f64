#include <gtest/gtest.h>
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/time_component.h"
#include "framework/rpc/auth_component.h"
#include "framework/rpc/rpc_client_factory.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

static std::string ConfigWith(const std::string& client) {
    return R"({"Version": {"currentVersion": "1"}, "Core": {"AppNamespaces": ["Kestrova"], "LoggingEnabled": true}, )" +
           client + "}";
}

// Only then has the player accepted the privacy policy.
TEST(Connection, NothingReachesTheServerBeforeTheGameConnects) {
    Server::GameServer server;
    FreshCore game(FreshCore::Real);
    game.Content("config.json", ConfigWith(R"("MainWsRpcClient": {"allowedServerComponents": ["auth"], "period": 10, )"
                                           R"("url": ")" + server.Url() + "\"}"));
    game.Start<ClientRpcController, AuthComponent, TimeComponent, Profile>();
    auto& controller = *game.Get<ClientRpcController>();
    std::string heard;
    controller.OnRpcConnected.Add([&](bool isConnected) { heard += isConnected ? "connected " : "lost "; });
    game.Frames(5);
    EXPECT_EQ(game.TakeLog().find("[Connect]"), std::string::npos);
    EXPECT_FALSE(controller.IsOpened());

    controller.ConnectToServer();
    game.Await([&] { return !heard.empty(); });
    EXPECT_EQ(heard, "connected ");
    EXPECT_TRUE(controller.IsOpened());
}

TEST(Connection, TheOlderTransportIsNeverOpen) {
    FreshCore game(FreshCore::Real);
    game.Content("config.json", ConfigWith(
        R"("MainHttpRpcClient": {"silenceMode": true, "url": "http://127.0.0.1:1/"}, )"
        R"("MainWsRpcClient": {"url": "ws://127.0.0.1:1/"})"));
    game.Start<AuthComponent, RpcClientFactory>();
    game.Get<IRpcClient>()->Send("auth", "login", New<EmptyArgs>());
    game.Frames(5);
    EXPECT_FALSE(game.Get<RpcClientFactory>()->IsOpened());
    EXPECT_EQ(game.TakeLog().find("ws"), std::string::npos);
}

}
