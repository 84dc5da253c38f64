#include "server/game_server.h"
#include <gtest/gtest.h>
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/session_arguments.h"
#include "framework/rpc/string_argument.h"
#include "tests/engine/net/events_heard.h"

using namespace Vantrel;

namespace {

List<Ref<Invocation>> Read(const String& message) { return ProtoRpcProtocol().FromMessage(message, nullptr); }

}

TEST(GameServer, AnswersFromItsData) {
    Server::Answers answers("server/data");
    auto login = New<LoginArguments>("at_1", "device", "1.0", nullptr, nullptr, nullptr);
    auto calls = Read(answers.To({"auth", "loginPvp", login}));
    ASSERT_EQ(calls.Count(), 2);
    EXPECT_EQ(calls[1]->methodName, "SetUserId");
    EXPECT_TRUE(answers.To({"matchFinder", "closeSearchMatch"}).IsNull());

    answers.Set("auth.loginPvp", R"([["profile", "RestartGame", "$accessToken"], ["time", "setServerTime", {"serverTime": "@now+1d"}]])");
    calls = Read(answers.To({"auth", "loginPvp", login}));
    EXPECT_EQ(As<StringArgument>(calls[0]->arguments)->text, "at_1");
    auto tomorrow = As<SetServerTimeArguments>(calls[1]->arguments)->serverTime / 1000;
    EXPECT_NEAR(tomorrow, time(nullptr) + 86'400, 2);
}
