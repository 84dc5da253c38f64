#pragma once
#include "base/values/date_time.h"
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Counts down to the next day by the server's clock, also while its window is closed. It never ends twice within a
// second: so whoever asks the server at its end for the next day may do it as often as he hears of one.
class DailyTimer : public BaseBehaviour {
public:
    CLASS(DailyTimer, BaseBehaviour)
    NEEDS((Reference<class UpdateController>) _updateController, (Time*) _time)
    FIELDS((Link<Text>) timeText)

    void StartTimer(DateTime end);
    void Stop();

    Event<> OnTimerEnd;

private:
    void UpdateBase();

    DateTime _end;
    bool _process = false;
    int64_t _shown = -1;  // the second
    double _lastEnd = -1;
};

}
