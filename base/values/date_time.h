#pragma once
#include <algorithm>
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
    // As the server gives its times. Senseless ones end up far away.
    static constexpr DateTime FromUnixSeconds(int64_t seconds) {
        return {UnixEpoch + Within(seconds, TimeSpan::PerSecond)};
    }
    static constexpr DateTime FromUnixMilliseconds(int64_t milliseconds) {
        return {UnixEpoch + Within(milliseconds, TimeSpan::PerSecond / 1000)};
    }
    constexpr int64_t UnixSeconds() const { return (ticks - UnixEpoch) / TimeSpan::PerSecond; }

    constexpr auto operator<=>(const DateTime&) const = default;
    constexpr DateTime operator+(TimeSpan span) const { return {ticks + span.ticks}; }
    constexpr DateTime operator-(TimeSpan span) const { return {ticks - span.ticks}; }
    constexpr TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }

private:
    static constexpr int64_t Within(int64_t count, int64_t ticksOfOne) {
        int64_t farthest = 8'000'000'000'000'000'000 / ticksOfOne;
        return std::clamp(count, -farthest, farthest) * ticksOfOne;
    }
};

}
