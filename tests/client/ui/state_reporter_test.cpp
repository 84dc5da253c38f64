#include "client/ui/state_reporter.h"
#include "engine/objects/catalogue.h"
#include "tests/support/scene_test.h"

namespace Kestrova::Client::StateReporterTest {

std::string heard;

struct StateListener : Component,
                  StateReporter::IStateEnterHandler,
                  StateReporter::IStateExitHandler,
                  StateReporter::IStateFinishedHandler {
    CLASS(StateListener, Component)
    void OnStateEntered(int nameHash) override { Hear("enters", nameHash); }
    void OnStateExited(int nameHash) override { Hear("leaves", nameHash); }
    void OnStateFinished(int nameHash) override { Hear("finishes", nameHash); }
    void Hear(const char* what, int nameHash) {
        heard += object->name.Text() + " " + what + (nameHash == Animator::Hash("Move") ? "; " : " another; ");
    }
};
CLASS_CATALOGUE(StateReporterTest) { Component<StateListener>(); }

class StateReporterTest : public SceneTest {
protected:
    void Play(const char* motions) {
        Show("Door: Animator waits + StateReporterEventBroadcaster objectsBroadcastTo=Bell\nBell: StateListener");
        auto* door = Get<Animator>("Door");
        door->motions = ReadMotions(motions, "text");
        door->Play("Move");
    }
    // Over so many tenths of a second
    std::string After(int frames) {
        Run(frames);
        return std::exchange(heard, "");
    }
};

TEST_F(StateReporterTest, AOneShotStateFinishesOnce) {
    Play("Move\n    0.5 at=1,0,0\n    to Rest\n"
         "    + StateReporter reportStateEnter reportStateExit reportStateFinish\nRest");
    EXPECT_EQ(After(4), "Bell enters; ");
    EXPECT_EQ(After(10), "Bell finishes; Bell leaves; ");
    Get<Animator>("Door")->Play("Move");
    Run(1);
    Get<Animator>("Door")->Play("Rest");  // left at its first frame
    EXPECT_EQ(After(2), "Bell enters; Bell leaves; Bell finishes; ");
}

TEST_F(StateReporterTest, ALoopingStateFinishesInEachLoop) {
    Play("Move loops\n    0.5 at=1,0,0\n    + StateReporter reportStateFinish");
    EXPECT_EQ(After(16), "Bell finishes; Bell finishes; Bell finishes; ");
}

}
