#include <gtest/gtest.h>
#include "engine/frame/frame.h"
#include "engine/motion/moves.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"

using namespace Engine;

namespace {

class TweenTest : public testing::Test {
protected:
    void SetUp() override {
        Frame::Reset();
        Clock::UseManual(0.1f);
        object = Scenes::Make("Moving");
    }
    void TearDown() override { Frame::Reset(); }
    float X() { return object->LocalPosition().x; }
    void Run(int frames) {
        for (int i = 0; i < frames; ++i) Frame::Run();
    }

    SceneObject* object = nullptr;
    std::string heard;
};

}

TEST_F(TweenTest, MovesEvenlyAndCompletes) {
    auto tween = MoveLocal(object, {10, 0, 0}, 0.5f, {.delay = 0.1f, .onComplete = [&] { heard += "done"; }});
    Run(3);
    EXPECT_NEAR(X(), 4, 0.01);
    Run(4);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(heard, "done");
    tween->Complete();
    tween->Stop();
    EXPECT_EQ(heard, "done");
}

TEST_F(TweenTest, WithoutTimeItIsDoneInsideTheCall) {
    MoveLocal(object, {7, 0, 0}, 0, {.onComplete = [&] { heard += "done"; }});
    EXPECT_EQ(X(), 7);
    EXPECT_EQ(heard, "done");
}

TEST_F(TweenTest, LoopsGoBackAndForth) {
    MoveLocal(object, {10, 0, 0}, 0.2f, {.loops = 2, .goesBack = true});
    Run(2);
    EXPECT_NEAR(X(), 10, 0.01);
    Run(1);
    EXPECT_NEAR(X(), 5, 0.01);
    Run(1);
    EXPECT_NEAR(X(), 0, 0.01);
}

TEST_F(TweenTest, PauseAllLeavesLaterAndUnstoppableOnesAlone) {
    auto* other = Scenes::Make("Other");
    auto* button = Scenes::Make("Button");
    MoveLocal(object, {10, 0, 0}, 1);
    MoveLocal(button, {10, 0, 0}, 1, {.isUnstoppable = true});
    Tween::PauseAll();
    MoveLocal(other, {10, 0, 0}, 1);
    Clock::SetScale(0);
    Run(1);
    EXPECT_EQ(other->LocalPosition().x, 0);
    EXPECT_NEAR(button->LocalPosition().x, 1, 0.01);
    Clock::SetScale(1);
    Run(1);
    EXPECT_NEAR(other->LocalPosition().x, 1, 0.01);
    EXPECT_EQ(X(), 0);
    Tween::ResumeAll();
    Run(1);
    EXPECT_NEAR(X(), 1, 0.01);
}

TEST_F(TweenTest, EndsSilentlyWithItsOwner) {
    MoveLocal(object, {10, 0, 0}, 0.3f, {.onComplete = [&] { heard += "done"; }, .onStop = [&] { heard += "stopped"; }});
    Run(1);
    Destroy(object);
    Run(5);
    EXPECT_EQ(heard, "");
}
