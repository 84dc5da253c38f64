#pragma once
#include "base/values/date_time.h"
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A countdown of the menu.
class ChestTimer : public BaseBehaviour {
public:
    CLASS(ChestTimer, BaseBehaviour)

    virtual void StartTimer([[maybe_unused]] TimeSpan left, [[maybe_unused]] int64_t endMilliseconds) {}
    double secondsLeft = 0;
    Event<> OnTimerEnd;
};

}
