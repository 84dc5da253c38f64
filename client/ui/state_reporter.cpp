#include "client/ui/state_reporter.h"
#include <cmath>

namespace Kestrova::Client {

template <class Handler> static void Report(SceneObject& object, void (Handler::*report)(int), int nameHash) {
    for (auto* handler : object.GetAll<Handler>()) (handler->*report)(nameHash);
}

void StateReporter::OnStateEnter(Animator& animator, const StateInfo& info) {
    stateFinishedInThisLoop = false;
    lastFrameNumber = -1;
    if (reportStateEnter) Report(*animator.object, &IStateEnterHandler::OnStateEntered, info.nameHash);
}

void StateReporter::OnStateExit(Animator& animator, const StateInfo& info) {
    if (reportStateExit) Report(*animator.object, &IStateExitHandler::OnStateExited, info.nameHash);
    if (reportStateFinish) Finish(animator, info);
}

void StateReporter::OnStateUpdate(Animator& animator, const StateInfo& info) {
    if (!reportStateFinish || info.length <= 0) return;
    float frameTime = 1 / info.frameRate;
    // The moment at which a turn ends still belongs to it: a state that doesn't loop stays there.
    float loopTime = info.length * (info.normalizedTime - std::max(std::ceil(info.normalizedTime) - 1, 0.f));
    int frame = int(loopTime / frameTime) + 1;
    bool isNextLoop = frame < lastFrameNumber;
    if (isNextLoop || frame >= int(info.length / frameTime)) Finish(animator, info);
    if (isNextLoop) stateFinishedInThisLoop = false;
    lastFrameNumber = frame;
}

void StateReporter::Finish(Animator& animator, const StateInfo& info) {
    if (std::exchange(stateFinishedInThisLoop, true)) return;
    Report(*animator.object, &IStateFinishedHandler::OnStateFinished, info.nameHash);
}

void StateReporterEventBroadcaster::AddObjectBroadcastTo(SceneObject* go) {
    objectsBroadcastTo.AddIfMissed(go);
}

template <class Handler> void StateReporterEventBroadcaster::Broadcast(void (Handler::*report)(int), int nameHash) {
    for (auto& go : objectsBroadcastTo.Copy())
        if (go) Report(*go, report, nameHash);
}

void StateReporterEventBroadcaster::OnStateEntered(int nameHash) {
    Broadcast(&StateReporter::IStateEnterHandler::OnStateEntered, nameHash);
}
void StateReporterEventBroadcaster::OnStateExited(int nameHash) {
    Broadcast(&StateReporter::IStateExitHandler::OnStateExited, nameHash);
}
void StateReporterEventBroadcaster::OnStateFinished(int nameHash) {
    Broadcast(&StateReporter::IStateFinishedHandler::OnStateFinished, nameHash);
}

}
