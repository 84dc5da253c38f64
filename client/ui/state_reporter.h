#pragma once
#include "common/base_behaviour.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// Tells the components beside an animator what becomes of one of its states. It is listed in the motions file:
//
//     Moving
//         0.4  at=8,0,0
//         + StateReporter reportStateExit
class StateReporter : public StateBehaviour {
public:
    CLASS(StateReporter, StateBehaviour)
    FIELDS(
        (bool) reportStateEnter,
        (bool) reportStateExit,
        (bool) reportStateFinish)  // at its last frame, in each loop; or else when it is left

    // nameHash is Animator::Hash of the state's name.
    struct IStateEnterHandler { virtual void OnStateEntered(int nameHash) = 0; };
    struct IStateExitHandler { virtual void OnStateExited(int nameHash) = 0; };
    struct IStateFinishedHandler { virtual void OnStateFinished(int nameHash) = 0; };

    void OnStateEnter(Animator& animator, const StateInfo& info) override;
    void OnStateUpdate(Animator& animator, const StateInfo& info) override;
    void OnStateExit(Animator& animator, const StateInfo& info) override;

private:
    void Finish(Animator& animator, const StateInfo& info);

    bool stateFinishedInThisLoop = false;
    int lastFrameNumber = -1;
};

// Passes on what the animator of its own object reports.
class StateReporterEventBroadcaster : public Component,
                                      public StateReporter::IStateEnterHandler,
                                      public StateReporter::IStateExitHandler,
                                      public StateReporter::IStateFinishedHandler {
public:
    CLASS(StateReporterEventBroadcaster, Component)
    FIELDS((List<Link<SceneObject>>) objectsBroadcastTo)

    void AddObjectBroadcastTo(SceneObject* go);

    void OnStateEntered(int nameHash) override;
    void OnStateExited(int nameHash) override;
    void OnStateFinished(int nameHash) override;

private:
    template <class Handler> void Broadcast(void (Handler::*report)(int), int nameHash);
};

}
