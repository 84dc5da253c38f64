#include <gtest/gtest.h>
#include "base/log/log.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/session_arguments.h"
#include "tests/support/recording_rpc_client.h"

using namespace Vantrel;

namespace {

std::string logged;

struct Listener : ClientRpc {
    HANDLERS(Listener)
    RAISES(ContinueGame, String)
    RAISES(RestartGame, String)
    RAISES(SetUserId, SetUserIdArguments)
};
HANDLERS_OF(Listener)

class RpcClient : public testing::Test {
protected:
    void SetUp() override {
        logged = "";
        Log::output = [](std::string_view kind, std::string_view line) {
            logged += std::string(kind) + line.data() + "\n";
        };
        client.OnRpcError.Add([this](Ref<ErrorArguments> error) {
            errors += error->errorLevel + " " + error->errorName + " " + error->rpcMessage + "\n";
        });
        client.OnSetSessionInfoInit.Add([this](bool) { events += "session "; });
        client.OnDevicesConflict.Add([this] { events += "conflict "; });
        profile.OnSetUserId.Add([this](Ref<SetUserIdArguments> user) {
            if (user->userId == "bad") throw FormatException("bad user");
            heard += user->userId + " ";
        });
    }
    void TearDown() override { Log::output = output; }

    static Ref<Invocation> SetUserId(String id) {
        return New<Invocation>("profile", "SetUserId", New<SetUserIdArguments>(id));
    }

    decltype(Log::output) output = Log::output;
    Listener profile;
    RecordingRpcClient client{{{"profile", &profile}}};
    std::string heard, errors, events;
};

}

TEST_F(RpcClient, OneFailingCallDoesNotStopTheOthers) {
    client.Receive({SetUserId("a"), SetUserId("bad"), SetUserId("b"), New<Invocation>("profile", "SetUserId"),
                    New<Invocation>("profile", "SetTechnicalWork", New<SetTechnicalWorkArguments>("")),
                    New<Invocation>("matchFinder", "findMatch", New<EmptyArgs>()), SetUserId("c")});
    EXPECT_EQ(heard, "a b c ");
    EXPECT_EQ(errors,
              "ERROR FormatException profile.SetUserId(Vantrel::SetUserIdArguments)\n"
              "ERROR ArgumentException profile.SetUserId()\n"
              "ERROR OperationException profile.SetTechnicalWork(Vantrel::SetTechnicalWorkArguments)\n"
              "WARNING NotFoundComponent matchFinder.findMatch(Vantrel::EmptyArgs)\n");
    errors = "";
    client.Receive("\x05");
    EXPECT_EQ(errors, "ERROR WireException \n");
    EXPECT_TRUE(logged.starts_with("error<b>[AbstractRpcClient]</b> [Exception] StackTrace: \n  ")) << logged;
}

TEST_F(RpcClient, TheSessionSaysWhatMayBeCalled) {
    auto session = [&](String id, List<String> components, bool conflict) {
        client.Receive({New<Invocation>("system", "setSessionInfo",
                                        New<SetSessionInfoArguments>(id, components, conflict))});
    };
    // The first one comes without a session id, which our own protocol would refuse to write.
    client.Receive("\x19\x0a\x17\x08\x05\x10\x01\x1a\x11\x12\x04""auth\x12\x07profile\x18\x01");
    EXPECT_EQ(events, "session conflict ");
    EXPECT_FALSE(client.IsSessionOpen());
    EXPECT_TRUE(client.IsAllowed(Invocation("auth", "login")));
    EXPECT_FALSE(client.IsAllowed(Invocation("battleUser", "battleExit")));
    session("s1", {"battleUser"}, false);
    EXPECT_EQ(events, "session conflict ");
    EXPECT_TRUE(client.IsSessionOpen());
    EXPECT_FALSE(client.IsAllowed(Invocation("auth", "login")));
    session("", {"auth"}, false);  // from a server that writes as we do
    EXPECT_EQ(events, "session conflict session ");
    EXPECT_FALSE(client.IsSessionOpen());
}

TEST_F(RpcClient, AccessTokensNeverReachTheLog) {
    auto fail = [](String) { throw Exception("no"); };
    profile.OnRestartGame.Add(fail);
    profile.OnContinueGame.Add(fail);
    for (auto method : {"RestartGame", "ContinueGame"})
        client.Receive({New<Invocation>("profile", method, New<StringArgument>("at_secret"))});
    String json = R"([["auth","loginPvp",{"accessToken":"at_secret","newToken" : "at_secret"}],)"
                  R"({\"oldAccessToken\":\"at_secret\"}], at_secret is unknown, "socialId" : "at_secret")";
    auto error = New<ErrorArguments>("ERROR", "Exception", json, json);
    error->invocation = New<Invocation>("profile", "CheaterReplaceAccessTokenCallback",
                                        New<StringArgument>("at_secret"));
    client.Receive({New<Invocation>("system", "onError", error)});
    client.Error(error);
    EXPECT_EQ(logged.find("at_secret"), std::string::npos) << logged;
    EXPECT_NE(logged.find("profile.RestartGame(***)"), std::string::npos);
}

TEST_F(RpcClient, AServersLogoutIsLoggedAsAWarning) {
    for (auto name : {"LogoutException", "SessionClosed"})
        client.Receive({New<Invocation>("system", "onError", New<ErrorArguments>("ERROR", name, "", ""))});
    EXPECT_NE(logged.find("Warning in RPC\n  errorLevel: \"ERROR\"\n  errorName: \"LogoutException\""), logged.npos);
    EXPECT_NE(logged.find("Error in RPC\n  errorLevel: \"ERROR\"\n  errorName: \"SessionClosed\""), logged.npos);
    EXPECT_EQ(errors, "ERROR LogoutException \nERROR SessionClosed \n");
}
