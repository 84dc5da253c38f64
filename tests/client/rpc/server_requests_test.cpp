#include "client/rpc/server_requests.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/waiting_window.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/time_client_rpc.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client::ServerRequestsTest {

struct ServerRequestsTest : LoggedIn {
    Event<int> answer;
    Event<> refusal;
    std::string heard;
    struct Screen : Mortal {
        std::string& heard;
        explicit Screen(std::string& heard) : heard(heard) {}
        void Take(int count) { heard += std::to_string(count) + " "; }
        void Refuse() { heard += "refused "; }
    };
    std::unique_ptr<Screen> screen = std::make_unique<Screen>(heard);

    void SetUp() override {
        Scenes::Load("main_menu");
        game.Frames(3);
    }
    bool Ask() {
        return game.Get<ServerRequests>()->Ask("profile", "restoreMainMenu", New<EmptyArgs>(), {
            Answer(answer, screen.get(), &Screen::Take), Answer(refusal, screen.get(), &Screen::Refuse)});
    }
    static bool IsWaiting() { return FindFirst<WaitingWindow>()->isShowing; }
};

TEST_F(ServerRequestsTest, TheFirstAnswerEndsTheWait) {
    EXPECT_TRUE(Ask());
    EXPECT_TRUE(IsWaiting());
    answer(7);
    EXPECT_FALSE(IsWaiting());
    answer(8);
    refusal();
    EXPECT_EQ(heard, "7 ");

    Ask();
    refusal();
    EXPECT_FALSE(IsWaiting());
    answer(9);
    EXPECT_EQ(heard, "7 refused ");
}

TEST_F(ServerRequestsTest, WhatWasNotSentHasNoAnswer) {
    game.Get<ClientRpcController>()->CloseConnection();
    EXPECT_FALSE(Ask());
    EXPECT_FALSE(IsWaiting());
    answer(7);
    EXPECT_EQ(heard, "");
}

TEST_F(ServerRequestsTest, AfterANewLoginNoOldAnswerIsHeard) {
    Ask();
    game.Get<ClientRpcController>()->OnLogged("user");
    answer(7);
    EXPECT_EQ(heard, "");
    Ask();
    answer(8);
    EXPECT_EQ(heard, "8 ");
    EXPECT_FALSE(IsWaiting());
}

TEST_F(ServerRequestsTest, AScreenThatIsGoneKeepsNobodyWaiting) {
    Ask();
    screen = nullptr;
    answer(7);
    EXPECT_EQ(heard, "");
    EXPECT_FALSE(IsWaiting());
}

TEST_F(ServerRequestsTest, TheCoverStaysUntilAllAreAnswered) {
    Event<> other;
    Ask();
    game.Get<ServerRequests>()->Ask("profile", "restoreMainMenu", New<EmptyArgs>(), {Answer(other)});
    game.Get<ServerRequests>()->AskQuietly("profile", "restoreMainMenu", New<EmptyArgs>(), {Answer(refusal)});
    answer(1);
    EXPECT_TRUE(IsWaiting());
    auto somebodyElses = FindFirst<WaitingWindow>()->Cover();
    other();
    EXPECT_TRUE(IsWaiting());
    somebodyElses = nullptr;
    EXPECT_FALSE(IsWaiting());
}

TEST_F(ServerRequestsTest, AnAnswerOnWhichSomebodyFailsFreesTheScreen) {
    answer.Add([](int) { throw Exception("a screen's fault"); });
    Ask();
    EXPECT_THROW(answer(7), Exception);
    EXPECT_TRUE(IsWaiting());
    game.Get<ClientRpcController>()->OnRpcError(New<ErrorArguments>());
    refusal();  // what else the server had to say
    EXPECT_FALSE(IsWaiting());
    EXPECT_EQ(heard, "refused ");
}

TEST_F(ServerRequestsTest, AFailureOfSomethingElseDoesntKeepTheAnswerAway) {
    Event<int> other;
    auto fail = [&] {
        game.Get<ClientRpcController>()->OnRpcError(New<ErrorArguments>());
        game.Pass(1.1f);
        EXPECT_FALSE(IsWaiting());
    };
    Ask();
    fail();
    game.Pass(20);
    EXPECT_TRUE(game.Get<ClientRpcController>()->isLogin) << "nobody waits for it any more";
    answer(7);
    EXPECT_EQ(heard, "7 ");

    Ask();
    fail();
    game.Get<ServerRequests>()->Ask("profile", "restoreMainMenu", New<EmptyArgs>(), {Answer(other)});
    answer(8);
    EXPECT_EQ(heard, "7 ") << "he has asked for something else since";
    EXPECT_TRUE(IsWaiting());
}

// Another may have asked for the time a moment before.
TEST_F(ServerRequestsTest, WhatIsDeliveredHasArrivedWithTheAnswerBehindIt) {
    server.Answer("time.getServerTime", "[]");
    game.Get<TimeClientRpc>()->GetServerTime();
    game.Get<ServerRequests>()->Deliver("profile", "restoreMainMenu", New<EmptyArgs>(), screen.get(), &Screen::Refuse);
    auto tellTime = [&] {
        server.Call(R"([["time", "setServerTime", {"serverTime": 1700000000}]])");
        Call("");
    };
    EXPECT_TRUE(IsWaiting());
    tellTime();
    EXPECT_TRUE(IsWaiting());
    tellTime();
    EXPECT_FALSE(IsWaiting());
    EXPECT_EQ(heard, "refused ");

    game.Get<TimeClientRpc>()->GetServerTime();
    game.Get<ClientRpcController>()->OnLogged("user");  // on a new line, where nobody answers that
    game.Get<ServerRequests>()->Deliver("profile", "restoreMainMenu", New<EmptyArgs>());
    tellTime();
    EXPECT_FALSE(IsWaiting());
}

TEST_F(ServerRequestsTest, AClaimThatIsRefusedSilentlyFreesTheScreen) {
    Event<> reward;
    game.Get<ServerRequests>()->Claim("profile", "restoreMainMenu", New<EmptyArgs>(), {Answer(reward)});
    game.Pass(6);
    EXPECT_TRUE(IsWaiting());
    game.Pass(2);
    EXPECT_FALSE(IsWaiting());
    Ask();
    reward();
    EXPECT_TRUE(IsWaiting()) << "for another answer";
}

TEST_F(ServerRequestsTest, AClaimEndsInTheNextSceneToo) {
    Event<> reward;
    game.Get<ServerRequests>()->Claim("profile", "restoreMainMenu", New<EmptyArgs>(), {Answer(reward)});
    Scenes::Load("main_menu");
    game.Pass(8);
    Ask();
    answer(7);
    EXPECT_FALSE(IsWaiting());
}

}
