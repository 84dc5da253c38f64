#include "client/mainmenu/main_menu_restore_controller.h"
#include <thread>
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

TEST(MainMenuRestoreController, AsksForTheTimeWhenThePlayerReturns) {
    Server::GameServer server;
    struct Started : FreshCore {
        Started() { Start<ClientRpcController, Profile>(); }
    } game;
    auto& rpc = *game.Get<ClientRpcController>();
    auto until = [&](auto isSo) {
        for (int i = 0; i < 2000 && !isSo(); ++i) {
            game.Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(isSo());
    };
    game.Get<Config>()->MainWsRpcClient->url = server.Url();
    rpc.OnRpcConnected.Add([&](bool isConnected) { if (isConnected) rpc.LoginPvpOnServer("at_1"); });
    rpc.ConnectToServer();
    until([&] { return rpc.isLogin; });

    int answers = 0;
    game.Get<Profile>()->OnSetRestoreMainMenuData.Add([&](auto) { ++answers; });
    Scenes::Make("menu")->Add<MainMenuRestoreController>();
    game.Frames(1);
    Frame::Leave();
    Frame::Return();
    until([&] { return answers > 0; });
    game.Frames(20);
    EXPECT_EQ(answers, 1);
}

}
