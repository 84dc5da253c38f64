#include "client/ui/game_timer.h"
#include "engine/scenes/scenes.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

struct GameTimerTest : testing::Test {
    FreshCore game;
    GameTimer* clock = Scenes::Make("Clock")->Add<GameTimer>();
    int ticks = 0;

    int Pass(int steps) {
        game.Frames(steps, 0.02f);
        return std::exchange(ticks, 0);
    }
    void SetUp() override {
        game.Frames(1);
        clock->Tick.Add([this] { ++ticks; });
    }
};

TEST_F(GameTimerTest, TicksTenTimesASecondWhileItRuns) {
    EXPECT_EQ(Pass(50), 0);
    clock->StartTimer();
    EXPECT_EQ(Pass(5), 0);
    EXPECT_NEAR(Pass(500), 100, 1);
    EXPECT_GT(clock->tickCounter, 90);
    clock->StopTimer();
    EXPECT_EQ(clock->tickCounter, 0);
    EXPECT_EQ(Pass(50), 0);
}

TEST_F(GameTimerTest, APauseKeepsWhatHasPassed) {
    clock->StartTimer();
    EXPECT_EQ(Pass(4), 0);
    clock->PauseTimer();
    EXPECT_EQ(Pass(50), 0);
    clock->StartTimer();
    EXPECT_EQ(Pass(3), 1);
}

TEST_F(GameTimerTest, ALateClockDoesNotHurry) {
    clock->tickLength = 0.005f;
    clock->StartTimer();
    Pass(1);
    EXPECT_EQ(Pass(20), 20);
}

TEST_F(GameTimerTest, AFailingListenerDoesNotMakeItHurry) {
    clock->Tick.Add([] { throw Exception("oh"); });
    clock->StartTimer();
    EXPECT_NEAR(Pass(100), 20, 1);
}

}
