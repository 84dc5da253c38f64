#include "server/game_server.h"
#include <boost/asio/ip/tcp.hpp>
#include <gtest/gtest.h>
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/protocol_registry.h"
#include "framework/rpc/session_arguments.h"
#include "framework/rpc/string_argument.h"
#include "server/data.h"

using namespace Vantrel;

TEST(GameServer, AnswersFromItsData) {
    Server::Answers answers;
    auto calls = answers.To({"time", "getServerTime"});
    ASSERT_EQ(calls.Count(), 1);
    EXPECT_EQ(calls[0]->methodName, "setServerTime");
    EXPECT_TRUE(answers.To({"matchFinder", "closeSearchMatch"}).IsNull());

    answers.Set("auth.loginPvp", R"([["profile", "RestartGame", "$accessToken"],
                                     ["time", "setServerTime", {"serverTime": "@now+1d"}]])");
    auto login = New<LoginArguments>("at_1", "device", "1.0", nullptr, nullptr, nullptr);
    calls = answers.To({"auth", "loginPvp", login});
    EXPECT_EQ(As<StringArgument>(calls[0]->arguments)->text, "at_1");
    EXPECT_EQ(As<SetServerTimeArguments>(calls[1]->arguments)->serverTime, Server::Now() + Server::Day);
}

// Any page in a browser could play the player's account else.
TEST(GameServer, RefusesWebPages) {
    Server::GameServer server;
    auto port = server.Url().substr(server.Url().rfind(':') + 1);
    for (auto [origin, expected] : {std::pair{"", "HTTP/1.1 101"}, {"Origin: https://page.example\r\n", "HTTP/1.1 403"}}) {
        boost::asio::ip::tcp::iostream line("127.0.0.1", port);
        line << "GET / HTTP/1.1\r\nHost: 127.0.0.1\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n"
                "Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n" << origin << "\r\n";
        std::string status;
        std::getline(line, status);
        EXPECT_EQ(status.substr(0, 12), expected) << origin;
    }
}

TEST(GameServer, KnowsOnlyWhatTheProtocolKnows) {
    Server::Answers answers;
    auto all = Server::ReadData("answers.json");
    all.update(Server::ReadData("refusals.json"));
    for (auto& [request, calls] : all.items()) {
        SCOPED_TRACE(request);
        auto component = request.substr(0, request.find('.')), method = request.substr(component.size() + 1);
        auto argument = ProtocolRegistry().get(component).methods.get(method).argument().MakeNew();
        EXPECT_NO_THROW(answers.To({component, method, argument}));
        EXPECT_NO_THROW(answers.ToRefused({component, method, argument}));
    }
    for (auto calls : {R"([["profile", "SetUserId", {"userid": "1"}]])", R"([["profile", "SetUserID"]])",
                       R"([["profile", "SendTopClans", {"topClans": [{"badge": 1}]}]])"}) {
        EXPECT_THROW(Server::Answers::Calls(calls), Exception) << calls;
    }
}
