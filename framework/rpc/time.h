#pragma once
#include "base/values/date_time.h"
#include "base/values/event.h"

namespace Vantrel {

// The server's clock, by which every countdown of the game runs.
class Time {
public:
    virtual ~Time() = default;

    virtual DateTime ServerNow() const = 0;  // the device's time until the server has told its own
    virtual int64_t Timestamp() const = 0;   // the same in whole seconds since 1970
    virtual DateTime ClientNow() const = 0;  // the device's local date and time
    // What is left until a time of the server, which it gives in milliseconds since 1970.
    TimeSpan Until(int64_t end) const { return DateTime::FromUnixMilliseconds(end) - ServerNow(); }

    Event<float> CorrectTime;                 // the clock jumped by so many seconds
    Event<DateTime, int> OnPingAndServerTime; // an answer came, after so many milliseconds
    Event<bool> OnPingDelay;                  // each frame while one is awaited: still in time?
};

}
