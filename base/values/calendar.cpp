#include "base/values/calendar.h"
#include <chrono>

namespace Vantrel {

using namespace std::chrono;

static sys_days DayOf(DateTime time) { return floor<days>(sys_seconds(seconds(time.UnixSeconds()))); }

std::string_view Calendar::Weekday(DateTime time) {
    static constexpr std::string_view names[] = {
        "Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
    return names[weekday(DayOf(time)).c_encoding()];
}

int Calendar::DayOfMonth(DateTime time) { return int(unsigned(year_month_day(DayOf(time)).day())); }

int Calendar::Month(DateTime time) { return int(unsigned(year_month_day(DayOf(time)).month())); }
int Calendar::Year(DateTime time) { return int(year_month_day(DayOf(time)).year()); }

DateTime Calendar::StartOfNextMonth(DateTime time) {
    year_month_day today = DayOf(time);
    sys_days first = (today.year() / today.month() + months(1)) / 1;
    return DateTime::FromUnixSeconds(sys_seconds(first).time_since_epoch().count());
}

}
