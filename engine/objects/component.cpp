#include "engine/objects/component.h"
#include "engine/objects/life.h"
#include "engine/time/routines.h"
#include "engine/time/timed_calls.h"

namespace Engine {

void Component::SetEnabled(bool enabled) {
    isEnabled = enabled;
    if (!object || !isAwake || !object->IsActive()) return;
    if (enabled) Life::TurnOn(*this);
    else Life::TurnOff(*this);
}

RoutineHandle Component::Start(Routine routine) {
    hasRoutines = true;
    return Routines::Start(std::move(routine), this);
}
void Component::Stop(RoutineHandle routine) { Routines::Stop(routine); }
void Component::StopAllRoutines() {
    if (std::exchange(hasRoutines, false)) Routines::EndAll(this);
}

void Component::CallAfter(std::string_view operation, float seconds) { CallRepeatedly(operation, seconds, -1); }
void Component::CallRepeatedly(std::string_view operation, float first, float interval) {
    hasCalls = true;
    TimedCalls::Add(this, operation, first, interval);
}
void Component::CancelCalls(std::string_view operation) {
    if (hasCalls) TimedCalls::Cancel(this, operation);
}

}
