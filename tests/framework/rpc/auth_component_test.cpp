#include "framework/rpc/auth_component.h"
#include <gtest/gtest.h>
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/version_component.h"
#include "tests/support/recording_rpc_client.h"

using namespace Vantrel;

TEST(AuthComponent, RenewsTheLoginWhenTheServerWantsIt) {
    auto config = New<Config>();
    config->Version = New<VersionConfig>("1.2");
    Core core;
    RecordingRpcClient rpc;
    VersionComponent version;
    version.config = config.Get();
    AuthComponent auth;
    auth.core = &core;
    auth.rpc = &rpc;
    auth.version = &version;
    auth.OnInjected();

    struct {
        const char* error;
        const char* sent;
        String userId;
    } cases[] = {
        {"LogoutException", "", "7"},
        {"SessionOutdated", "auth.login! ", nullptr},
        {"ServerUnavalable", "auth.login ", ""},
        {"ServerInternalError", "auth.login ", ""},
        {"SessionClosed", "", nullptr},
    };
    EXPECT_FALSE(core.IsAllReady());
    auth.Login("at_1");
    EXPECT_EQ(As<LoginArguments>(rpc.lastArgument)->accessToken, "at_1");
    for (auto& [error, sent, userId] : cases) {
        auth.Invoke({"auth", "setUserId", New<SetUserIdArguments>("7")});
        rpc.sent = "";
        rpc.Error(New<ErrorArguments>("ERROR", error, "", ""));
        EXPECT_EQ(rpc.sent, sent) << error;
        EXPECT_EQ(auth.UserId(), userId) << error;
    }
    EXPECT_TRUE(core.IsAllReady());
}

TEST(AuthComponent, ExchangesTheToken) {
    Core core;
    RecordingRpcClient rpc;
    AuthComponent auth;
    auth.core = &core;
    auth.rpc = &rpc;
    int continued = 0;
    auth.Invoke({"auth", "continueGame", New<EmptyArgs>()});
    auth.ReplaceAccessToken("at_2");
    EXPECT_EQ(rpc.sent, "");
    auth.ReplaceAccessToken("at_2", [&] { ++continued; });
    EXPECT_EQ(rpc.sent, "playerAuth.replaceAccessToken! ");
    auth.Invoke({"auth", "continueGame", New<EmptyArgs>()});
    EXPECT_EQ(continued, 1);
}
