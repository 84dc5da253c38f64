#pragma once
#include <string_view>
#include "base/values/date_time.h"

namespace Vantrel {

// What the calendar says of a time. How a language writes a date, LocalRules knows.
struct Calendar {
    static std::string_view Weekday(DateTime time);  // "Monday"
    static int DayOfMonth(DateTime time);            // from 1
    static int Month(DateTime time);                 // from 1
    static int Year(DateTime time);
    static DateTime StartOfDay(DateTime time) { return {time.ticks - time.ticks % Day.ticks}; }
    static DateTime StartOfNextMonth(DateTime time);

    static constexpr TimeSpan Day = {86'400 * TimeSpan::PerSecond};
    static constexpr int64_t WholeDays(TimeSpan span) { return span.ticks / Day.ticks; }
};

}
