#include "base/values/calendar.h"
#include <gtest/gtest.h>
#include "base/text/date_text.h"

namespace Vantrel {

TEST(Calendar, KnowsDaysAndMonths) {
    struct {
        int64_t seconds;
        std::string_view weekday;
        int dayOfMonth;
        std::string day, nextMonth;
    } cases[] = {
        {0, "Thursday", 1, "1970-01-01", "1970-02-01"},
        {1'709'208'000, "Thursday", 29, "2024-02-29", "2024-03-01"},  // noon of a leap day
        {1'735'689'599, "Tuesday", 31, "2024-12-31", "2025-01-01"},   // the year's last second
        {1'735'689'600, "Wednesday", 1, "2025-01-01", "2025-02-01"},
    };
    for (auto& c : cases) {
        auto time = DateTime::FromUnixSeconds(c.seconds);
        EXPECT_EQ(Calendar::Weekday(time), c.weekday) << c.day;
        EXPECT_EQ(Calendar::DayOfMonth(time), c.dayOfMonth) << c.day;
        EXPECT_EQ(DateText(Calendar::StartOfDay(time)), c.day + " 00:00:00");
        EXPECT_EQ(DateText(Calendar::StartOfNextMonth(time)), c.nextMonth + " 00:00:00");
    }
}

}
