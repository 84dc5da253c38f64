#include "common/base_behaviour.h"
#include "framework/log/log.h"

namespace Kestrova::Client {

RoutineHandle BaseBehaviour::DoAfterDelay(float timeOut, std::function<void()> action) {
    if (IsGone() || !object->IsActive()) {
        Log::Warning("[DoAfterDelay] " + (IsGone() ? "NULL" : object->name.Text()) + " not active!");
        return 0;
    }
    return Start(DoSomethingAfterDelay(timeOut, std::move(action)));
}

Routine BaseBehaviour::DoSomethingAfterDelay(float timeOut, std::function<void()> action) {
    if (timeOut > 0) co_await Seconds(timeOut);
    if (action) action();
}

}
