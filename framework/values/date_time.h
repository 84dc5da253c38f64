#pragma once
#include <compare>
#include <cstdint>

namespace Vantrel {

// Both count in ticks of 100 ns, which is also how stored records hold them.
struct TimeSpan {
    int64_t ticks = 0;

    static constexpr int64_t PerSecond = 10'000'000;
    static constexpr TimeSpan FromSeconds(double seconds) { return {int64_t(seconds * PerSecond)}; }
    static constexpr TimeSpan FromMilliseconds(int64_t milliseconds) { return {milliseconds * (PerSecond / 1000)}; }
    constexpr double TotalSeconds() const { return double(ticks) / PerSecond; }

    constexpr auto operator<=>(const TimeSpan&) const = default;
    constexpr TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    constexpr TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
};

// A calendar date and time without a zone, counted from the start of the year 1.
struct DateTime {
    int64_t ticks = 0;

    static constexpr int64_t UnixEpoch = 62'135'596'800 * TimeSpan::PerSecond;  // 1970-01-01 00:00
    static constexpr DateTime FromUnixSeconds(int64_t seconds) { return {UnixEpoch + seconds * TimeSpan::PerSecond}; }
    constexpr int64_t UnixSeconds() const { return (ticks - UnixEpoch) / TimeSpan::PerSecond; }

    constexpr auto operator<=>(const DateTime&) const = default;
    constexpr DateTime operator+(TimeSpan span) const { return {ticks + span.ticks}; }
    constexpr DateTime operator-(TimeSpan span) const { return {ticks - span.ticks}; }
    constexpr TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }
};

}
