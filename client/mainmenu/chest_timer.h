#pragma once
#include "common/base_behaviour.h"
#include "framework/values/date_time.h"
#include "framework/values/event.h"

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
