#include "framework/rpc/websocket_rpc_client.h"
#include <random>
#include <thread>
#include <gtest/gtest.h>
#include "base/log/log.h"
#include "engine/objects/life.h"
#include "framework/config/config.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/rpc_client_factory.h"
#include "server/game_server.h"

using namespace Vantrel;

namespace {

struct Listener : ClientRpc {
    HANDLERS(Listener)
    RAISES(SetUserId, SetUserIdArguments)
};
HANDLERS_OF(Listener)

class WebsocketRpcClientTest : public testing::Test {
protected:
    void SetUp() override {
        Log::Disable();  // it would tell of each damaged frame
        factory.core = &core;
        factory.AddComponent("profile", &profile);
        profile.OnSetUserId.Add([this](Ref<SetUserIdArguments> args) { heard += args->userId + " ", ++calls; });
        factory.RpcFactoryOnConnected.Add([this](bool isOpened) { heard += isOpened ? "open " : "closed "; });
        factory.WsServicesMessages.Add([this](String text) { heard += "text:" + text + " "; });
        config->url = server.Url();
        config->allowedServerComponents = {"auth"};
    }
    void TearDown() override { Log::Enable(); }
    IRpcClient* Create() {
        auto client = factory.CreateWsRpcClient(*config);
        client->OnSetSessionInfoInit.Add([this](bool) { heard += "session "; });
        client->OnRpcError.Add([this](Ref<ErrorArguments> error) { heard += error->errorName + " ", ++errors; });
        return client;
    }
    IRpcClient* Connect() {
        auto client = Create();
        client->Connect();
        return client;
    }
    // Lets frames pass until that has been heard.
    std::string Until(std::string_view what) {
        for (int i = 0; i < 2000 && heard.find(what) == std::string::npos; ++i) {
            Engine::Life::Guard("A frame", [this] { core.Update(); });
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return std::exchange(heard, "");
    }
    static std::string User(std::string id) { return R"([["profile", "SetUserId", {"userId": ")" + id + "\"}]]"; }

    Core core;
    Server::GameServer server;
    Listener profile;
    Ref<WebsocketRpcClientConfig> config = New<WebsocketRpcClientConfig>();
    RpcClientFactory factory;
    std::string heard;
    int calls = 0, errors = 0;
};

}

TEST_F(WebsocketRpcClientTest, HandsOnWhatArrivesOnceAFrame) {
    Connect();
    EXPECT_EQ(Until("session"), "open session ");
    EXPECT_TRUE(factory.IsOpened());
    EXPECT_TRUE(factory.IsAlive());
    for (auto id : {"a", "b", "c"}) server.Call(User(id));
    server.SendText("TechWorkActive");
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_EQ(heard, "");
    EXPECT_EQ(Until("TechWork"), "a b c text:TechWorkActive ");
}

TEST_F(WebsocketRpcClientTest, EachCloseNoticeBelongsToItsOwnSocket) {
    auto first = Connect();
    Until("session");
    first->CloseConnection({});
    EXPECT_EQ(Until("closed"), "closed ");
    EXPECT_FALSE(factory.IsOpened());

    auto second = Connect();
    Until("session");
    Connect();
    EXPECT_EQ(Until("session"), "open session ");
    second->CloseConnection({});
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    core.Update();
    EXPECT_EQ(heard, "");
    EXPECT_TRUE(factory.IsOpened());

    server.Call(User("last"));
    server.CloseAll("enough");
    EXPECT_EQ(Until("closed"), "last closed ");

    Connect();
    Until("session");
    server.CutOff();
    EXPECT_EQ(Until("closed"), "closed ");

    config->url = "nonsense";
    Connect();
    EXPECT_EQ(Until("closed"), "closed ");
}

TEST_F(WebsocketRpcClientTest, AFailingListenerDoesntKeepTheCloseNotice) {
    factory.WsServicesMessages.Add([](String) { throw OperationException("no"); });
    Connect();
    Until("session");
    server.SendText("last");
    server.CloseAll("enough");
    while (factory.IsOpened()) std::this_thread::yield();  // so that both come in one frame, as a rule
    EXPECT_EQ(Until("closed"), "text:last closed ");
}

TEST_F(WebsocketRpcClientTest, SendsOnlyWhatItMayAndCan) {
    auto client = Create();
    factory.SetNeedCount(true);
    client->Send("auth", "continueGame", New<EmptyArgs>());  // 9 bytes, and there is no connection yet
    client->Send("matchFinder", "findMatch", New<EmptyArgs>());
    client->Send("auth", "continueGame", New<StringArgument>("no such argument"));
    EXPECT_EQ(std::exchange(heard, ""), "NotAllowedComponent ");
    EXPECT_EQ(factory.TotalSentBytes(), 9);
    client->Connect();
    Until("session");
    EXPECT_GT(factory.TotalReceiveBytes(), 0);
    client->Send("matchFinder", "findMatch", New<EmptyArgs>());  // the server has allowed it
    EXPECT_TRUE(server.Await("matchFinder.findMatch"));
    EXPECT_FALSE(server.Await("auth.continueGame", 1, 0));
    factory.SetNeedCount(true);
    EXPECT_EQ(factory.TotalSentBytes(), 0);
}

TEST_F(WebsocketRpcClientTest, DamagedFramesHurtNobodyElse) {
    Connect();
    Until("session");
    List<Ref<Invocation>> users;
    for (auto id : {"a", "b"}) users.Add(New<Invocation>("profile", "SetUserId", New<SetUserIdArguments>(id)));
    const std::string good = ProtoRpcProtocol().ToMessage(users);
    std::mt19937 random(1);
    int unreadable = 0;
    for (int i = 0; i < 1000; ++i) {
        std::string damaged = good.substr(0, random() % 8 ? good.size() : random() % good.size());
        if (!damaged.empty()) damaged[random() % damaged.size()] = char(random());
        int readable = -1;
        try {
            readable = ProtoRpcProtocol().FromMessage(damaged, nullptr).Count();
        } catch (const std::exception&) {
            ++unreadable;
        }
        calls = errors = 0;
        server.SendAll(damaged);
        server.Call(User("next"));
        Until("next");
        if (readable < 0) EXPECT_TRUE(calls == 1 && errors == 1);
        else EXPECT_EQ(calls + errors, readable + 1);
    }
    EXPECT_GT(unreadable, 300);
    EXPECT_LT(unreadable, 900);
}
