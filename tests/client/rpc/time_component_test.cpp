#include "client/rpc/time_component.h"
#include <gtest/gtest.h>
#include "base/log/log.h"
#include "client/rpc/client_rpc_controller.h"
#include "framework/config/config.h"
#include "framework/rpc/session_arguments.h"

using namespace Kestrova;
using namespace Kestrova::Client;

namespace {

int questions;  // without a connection, each one leaves a line in the log

class TimeComponentTest : public testing::Test {
protected:
    void SetUp() override {
        questions = 0;
        Clock::UseManual(0);
        Log::output = [](std::string_view, std::string_view line) {
            questions += line.find("No connection") != line.npos;
        };
        config->MainWsRpcClient = New<WebsocketRpcClientConfig>();
        config->MainWsRpcClient->period = 10;
        time._core = &core;
        time._clientRpcController = &controller;
        time._config = config.Get();
        time.OnInjected();
        time.OnPingDelay.Add([this](bool isAlive) { heard += isAlive ? "alive " : "late "; });
        time.OnPingAndServerTime.Add([this](DateTime, int ping) { heard += "ping:" + std::to_string(ping) + " "; });
        time.CorrectTime.Add([this](float seconds) { heard += "jump:" + std::to_string(int(seconds)) + " "; });
    }
    void TearDown() override {
        Log::output = output;
        Clock::UseManual(-1);
    }

    std::string Pass(float seconds) {
        Clock::Skip(seconds);
        Clock::BeginFrame();
        core.Update();
        return std::exchange(heard, "");
    }
    std::string Answer(int64_t seconds) {
        time.Invoke({"time", "setServerTime", New<SetServerTimeArguments>(seconds)});
        return std::exchange(heard, "");
    }

    decltype(Log::output) output = Log::output;
    Core core;
    ClientRpcController controller;
    Ref<Config> config = New<Config>();
    TimeComponent time;
    std::string heard;
};

}

TEST_F(TimeComponentTest, RunsOnFromTheLastAnswer) {
    EXPECT_EQ(time.ServerNow(), time.ClientNow());
    EXPECT_FALSE(time.IsServerTimeValid());
    EXPECT_EQ(Answer(1'700'000'000), "ping:0 ");
    Pass(2.5);
    EXPECT_EQ(time.Timestamp(), 1'700'000'002);
    EXPECT_EQ(Answer(1'700'000'006), "jump:3 ping:0 ");
    Answer(0);
    EXPECT_EQ(time.Timestamp(), 0);
}

TEST_F(TimeComponentTest, TellsHowOldASavedTimeIsOnceTheGameIsReady) {
    time.SetCurTime(1'700'000'000);
    EXPECT_EQ(Pass(1), "");
    Answer(1'700'000'060);
    EXPECT_EQ(Pass(0), "jump:60 ");
    core.RestartCore();
    EXPECT_EQ(Pass(0), "");
}

TEST_F(TimeComponentTest, AnAnswerIsLateAfterFiveSeconds) {
    EXPECT_EQ(Pass(1), "");
    time.GetServerTime();
    EXPECT_EQ(Pass(4.5), "alive ");
    EXPECT_EQ(Pass(0.5), "late ");
    EXPECT_EQ(Answer(1), "ping:5000 ");
    EXPECT_EQ(Pass(1), "");
    core.onApplicationPause(true);
    core.onApplicationPause(false);
    EXPECT_EQ(questions, 2);  // the server is asked at once
    EXPECT_EQ(Pass(4), "alive ");
    EXPECT_EQ(Pass(1), "late ");
    time.PingStop();
    EXPECT_EQ(Pass(1), "");
}

TEST_F(TimeComponentTest, OneQuestionFollowsAnotherWhoeverAsks) {
    Answer(1);
    Pass(9.5);
    EXPECT_EQ(questions, 0);
    Pass(0.5);
    EXPECT_EQ(questions, 1);
    Pass(20);
    EXPECT_EQ(questions, 1) << "the answer isn't there yet";
    Answer(1);
    Pass(5);
    time.GetServerTime();  // a menu begins
    Answer(1);
    Pass(5);
    EXPECT_EQ(questions, 2);
    Pass(5);
    EXPECT_EQ(questions, 3);
    Answer(1);
    time.PingStop();
    Pass(10);
    EXPECT_EQ(questions, 3);
}
