#include "framework/rpc/http_rpc_client.h"
#include <thread>
#include <gtest/gtest.h>
#include "framework/config/config.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/json_rpc_protocol.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/session_arguments.h"
#include "server/listener.h"
#include "tests/support/recording_rpc_client.h"

using namespace Vantrel;

namespace {

struct Listener : ClientRpc {
    HANDLERS(Listener)
    RAISES(SetUserId, SetUserIdArguments)
    RAISES(RestartGame, String)
    RAISES(NullGameController)
};
HANDLERS_OF(Listener)

class HttpRpcClientTest : public testing::Test {
protected:
    void SetUp() override {
        net.core = &core;
        net.OnInjected();
        config->url = "http://127.0.0.1:" + std::to_string(site.Port()) + "/rpc?a=1&b";
        config->allowedServerComponents = {"auth", "time"};
        config->period = 1;
        profile.OnSetUserId.Add([this](Ref<SetUserIdArguments> args) { heard += "user:" + args->userId + " "; });
        profile.OnRestartGame.Add([this](String token) { heard += "restart:" + token + " "; });
    }
    std::unique_ptr<HttpRpcClient> Client() {
        Map<String, ClientRpc*> components{{"profile", &profile}};
        auto client = std::make_unique<HttpRpcClient>(core, net, *config, components,
                                                      std::make_unique<JsonRpcProtocol>());
        client->OnRpcError.Add([this](Ref<ErrorArguments> error) {
            heard += error->errorName + ":" + error->rpcMessage + " ";
        });
        return client;
    }
    std::string Until(std::string_view what) {
        for (int i = 0; i < 2000 && heard.find(what) == std::string::npos; ++i) {
            core.Update();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return std::exchange(heard, "");
    }

    std::mutex lock;
    std::string requests;
    Server::WebAnswer answer{200, "[]"};
    Server::Listener site{0, {.onOpen = {}, .onFrame = {}, .onRequest = [this](auto& target, auto& body) {
        std::lock_guard guard(lock);
        requests += target + " " + body + "\n";
        return answer;
    }}};
    Core core;
    Net net;
    Listener profile;
    Ref<HttpRpcClientConfig> config = New<HttpRpcClientConfig>();
    std::string heard;
};

}

TEST_F(HttpRpcClientTest, PostsCallsAndTakesThoseOfTheAnswer) {
    answer.body = R"([["profile","SetUserId",{"userId":"7"}],["profile","RestartGame","at_1"],)"
                  R"(["profile","Nothing",{}],["profile","NullGameController",[]],)"
                  R"(["system","setSessionInfo",{"sessionId":"s2","serverComponentNames":["time"]}]])";
    auto client = Client();
    client->Send("time", "getServerTime", New<GetServerTimeArguments>(New<Callback>("time", "setServerTime")));
    client->Send("profile", "getProfileUser", New<EmptyArgs>());
    EXPECT_EQ(Until("NotAllowed"),
              "user:7 restart:at_1 OperationException:profile.Nothing() "
              "NotAllowedComponent:profile.getProfileUser(Vantrel::EmptyArgs) ");
    client->SendImmediately("time", "getServerTime", New<GetServerTimeArguments>());
    Until("user");
    EXPECT_EQ(requests,
              R"(/rpc?a=1&b data=[["time","getServerTime",)"
              R"({"setServerTime":{"componentId":"time","methodName":"setServerTime"}}]])" "\n"
              R"(/rpc?a=1&beSessionID=s2 data=[["time","getServerTime",{"setServerTime":null}]])" "\n");
}

TEST_F(HttpRpcClientTest, ReportsEachCallOfAFailedPost) {
    auto client = Client();
    for (auto& [status, body] : {std::pair(500, "<html>"), {200, "<html>"}, {200, R"([["nobody","x",{}]])"}}) {
        answer = {status, body};
        client->SendImmediately("auth", "restartGame", New<EmptyArgs>());
        client->SendImmediately("auth", "continueGame", New<EmptyArgs>());
        auto told = Until(":");
        if (status == 500)
            EXPECT_EQ(told, "ServerInternalError:auth.restartGame(Vantrel::EmptyArgs) "
                            "ServerInternalError:auth.continueGame(Vantrel::EmptyArgs) ");
        else EXPECT_EQ(std::count(told.begin(), told.end(), ':'), 1) << told;
    }
}

TEST_F(HttpRpcClientTest, AnAnswerThatBreaksOffIsNone) {
    answer = {200, "[]          ", 2};
    auto client = Client();
    client->SendImmediately("auth", "restartGame", New<EmptyArgs>());
    EXPECT_EQ(Until(":"), "ServerInternalError:auth.restartGame(Vantrel::EmptyArgs) ");
}

TEST_F(HttpRpcClientTest, OneAnswersHandlerMayFailOrStopOthers) {
    Engine::WebRequest* requests[3];
    requests[0] = net.MakeHttpGetRequest(config->url, [](int, String) { throw OperationException("no"); });
    requests[1] = net.MakeHttpGetRequest(config->url, [&](int, String) {
        heard += "second ";
        net.StopHttpRequest(requests[2]);
    });
    requests[2] = net.MakeHttpGetRequest(config->url, [&](int, String) { heard += "third "; });
    for (auto* request : requests)
        while (!request->IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_THROW(net.Update(), OperationException);
    net.Update();
    EXPECT_EQ(heard, "second ");
}

TEST(JsonRpcProtocol, AFaultDoesNotQuoteATokenOfTheMessage) {
    try {
        JsonRpcProtocol().FromMessage(R"([["profile","RestartGame","at_secret)", nullptr);
        FAIL();
    } catch (const FormatException& fault) {
        EXPECT_EQ(std::string(fault.what()).find("secret"), std::string::npos) << fault.what();
    }
}

TEST(JsonRpcProtocol, AnErrorCarriesItsCall) {
    Listener profile;
    auto error = New<ErrorArguments>("ERROR", "NoUser", "", "");
    error->invocation = New<Invocation>("profile", "SetUserId", New<SetUserIdArguments>("7"));
    JsonRpcProtocol protocol;
    String message = protocol.ToMessage({New<Invocation>("system", "onError", error)});
    EXPECT_EQ(message, R"([["system","onError",{"errorLevel":"ERROR","errorName":"NoUser","errorMessage":"",)"
                       R"("rpcMessage":"","invocation":["profile","SetUserId",{"userId":"7"}]}]])");
    RecordingRpcClient system;
    auto calls = protocol.FromMessage(message, [&](auto& name) {
        return name == "system" ? static_cast<ClientRpc*>(&system) : &profile;
    });
    EXPECT_EQ(protocol.ToMessage(calls), message);
}

TEST(WithSession, PutsTheSessionIntoTheAddress) {
    const char* cases[][3] = {
        {"http://a/rpc?a=1&beSessionID=old&b", "s2", "http://a/rpc?a=1&beSessionID=s2"},
        {"http://a/rpc?besessionid=old& c = 2 ", "s2", "http://a/rpc?besessionid=s2&c=2"},
        {"http://a/rpc", "s2", "http://a/rpc?beSessionID=s2"},
        {"http://a/rpc?a=1&beSessionID=s2", nullptr, "http://a/rpc?a=1"},
        {"http://a/rpc?beSessionID=s2", nullptr, "http://a/rpc"},
    };
    for (auto& [url, session, expected] : cases)
        EXPECT_EQ(WithSession(url, session ? String(session) : String()), expected) << url;
}
