#include "client/mainmenu/launched_url_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "engine/outside/device.h"
#include "engine/scenes/scenes.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

TEST(LaunchedUrl, IsReadLikeAnyAddress) {
    auto read = [](const char* url) {
        std::string all;
        for (auto& [name, value] : LaunchedUrlController::GetRequestParameters(url))
            all += name.Text() + "=" + value.Text() + " ";
        return all;
    };
    EXPECT_EQ(read(""), "");
    EXPECT_EQ(read("userId=1"), "");
    EXPECT_EQ(read("game://invite?a=1&&b=two%20or+3&c&d=4=5&a=6"), "invite= a=6 b=two or 3 c= d=4 ");
    EXPECT_EQ(read("game://?%=%d1%8f%4"), "%=я%4 ");
}

TEST_F(LoggedIn, AFriendsLinkCountsOnce) {
    const std::string id = "0a1b2c3d-0000-4000-8000-0123456789ab";
    struct { std::string url; const char* sent; } cases[] = {
        {"game://invite?userid=" + id + "&time=17", "17"},
        {"game://invite?userId=" + id + "&time=17x", "0"},
        {"game://invite?userId=" + id + "&time=9999999999999999999999999", "0"},
        {"game://invite?userId=" + id + "0&time=17", nullptr},
        {"game://invite?userId=" + id + "-00&time=17", nullptr},
        {"game://invite?userId=" + id + "-&time=17", nullptr},
        {"game://invite?time=17", nullptr}};
    game.Get<ClanParamsList>()->clanParamsData->battlePointsToOpen = 0;
    auto* controller = Scenes::Make("links")->Add<LaunchedUrlController>();
    for (auto& c : cases) {
        SCOPED_TRACE(c.url);
        ThisDevice::SetPreference("launchedUrl", c.url);
        game.TakeLog();
        server.TakeRequests();
        controller->AddFriendByUrl();
        EXPECT_EQ(ThisDevice::Preference("launchedUrl"), "");
        controller->AddFriendByUrl();
        game.Await([&, tries = 0]() mutable { return ++tries > 20; });
        int asked = 0;
        for (auto& message : server.TakeRequests()) asked += message == "profile.addFriendByUrl";
        EXPECT_EQ(asked, c.sent ? 1 : 0);
    }
    ThisDevice::SetPreference("launchedUrl", cases[0].url);
    game.Get<ClientRpcController>()->CloseConnection();
    controller->AddFriendByUrl();
    EXPECT_EQ(ThisDevice::Preference("launchedUrl"), cases[0].url) << "it waits for the line";
    game.Get<ClientRpcController>()->ConnectToServer();
    ASSERT_TRUE(game.Await([&] { return game.Get<ClientRpcController>()->isLogin; }));
    game.Get<Profile>()->OnSetRestoreMainMenuData(nullptr);
    EXPECT_EQ(ThisDevice::Preference("launchedUrl"), "");
}

}
