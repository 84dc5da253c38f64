#pragma once
#include "base/values/calendar.h"
#include "base/values/enumeration.h"
#include "base/values/string.h"

namespace Kestrova::Client {

// Some packs are there on one day of the week, unless the player took one in the days before.
struct WeeklyPacks {
    static bool IsToday(const String& weekday, DateTime now) {
        return IsSameInAnyCase(weekday, Calendar::Weekday(now));
    }
    static bool IsDue(int64_t lastBuy, DateTime now) {  // milliseconds since 1970
        return Calendar::WholeDays(now - DateTime::FromUnixMilliseconds(lastBuy)) >= 6;
    }
    static int64_t EndOfDay(DateTime now) {
        return (Calendar::StartOfDay(now) + Calendar::Day).UnixSeconds() * 1000;
    }
};

}
