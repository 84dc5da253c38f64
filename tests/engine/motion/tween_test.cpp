#include <gtest/gtest.h>
#include "engine/frame/frame.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"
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

TEST_F(TweenTest, EachEaseLeadsFromTheBeginningToTheEnd) {
    for (auto& [name, ease] : Vantrel::Members<Ease>())
        for (float part : {0.f, 1.f}) EXPECT_NEAR(Eased(Ease(ease), part), part, 1e-5f) << name;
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
    MoveLocal(object, {10, 0, 0}, 0.3f,
              {.onComplete = [&] { heard += "done"; }, .onStop = [&] { heard += "stopped"; }});
    Run(1);
    Destroy(object);
    Run(5);
    EXPECT_EQ(heard, "");
}

TEST_F(TweenTest, SequencesRunInOrderAndAgain) {
    auto say = [&](const char* what) { return [this, what] { heard += what; }; };
    auto sequence = Sequence(object)
                        .Then(MoveLocal(object, {4, 0, 0}, 0.2f, {.onComplete = say("there ")}))
                        .With(ScaleTo(object, 3, 0.4f))
                        .Call(say("called "))
                        .Wait(0.1f)
                        .Then(MoveLocal(object, {0, 0, 0}, 0.4f, {.onComplete = say("back ")}))
                        .Start({.loops = 2, .onComplete = say("done"), .onStop = say("stopped")});
    Run(1);
    EXPECT_NEAR(X(), 2, 0.01);
    Run(4);
    EXPECT_EQ(X(), 4);
    EXPECT_EQ(object->LocalScale().x, 3);
    EXPECT_EQ(heard, "there called ");
    Run(5);
    EXPECT_NEAR(X(), 2, 0.01);  // the second turn
    EXPECT_NEAR(object->LocalScale().x, 1.5, 0.01);
    Run(8);
    EXPECT_EQ(heard, "there called back there called back done");

    heard = "";
    sequence = Sequence(object)
                   .Then(MoveLocal(object, {10, 0, 0}, 1))
                   .Call(say("called "))
                   .Start({.onStop = say("stopped")});
    Run(5);
    EXPECT_NEAR(X(), 5, 0.01);
    sequence->Stop();
    Run(8);
    EXPECT_NEAR(X(), 5, 0.01);
    EXPECT_EQ(heard, "stopped");
}

TEST_F(TweenTest, AShakeSwingsBothWaysAndEndsWhereItBegan) {
    object->SetLocalAngles({0, 40, 0});
    ShakeTurn(object, {10, 0, 0}, 1, 2);
    PunchScale(object, {0.5f, 0, 0}, 1, 2);
    Run(2);
    EXPECT_GT(object->LocalAngles().x, 5);
    EXPECT_GT(object->LocalScale().x, 1.2f);
    Run(6);
    EXPECT_GT(object->LocalAngles().x, 355);
    EXPECT_LT(object->LocalScale().x, 1);
    Run(3);
    EXPECT_EQ(object->LocalAngles(), (Vector3{0, 40, 0}));
    EXPECT_EQ(object->LocalScale(), (Vector3{1, 1, 1}));
}
