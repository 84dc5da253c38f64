#include "engine/time/clock.h"
#include <algorithm>
#include <atomic>
#include <chrono>
#include <ctime>
#include <utility>
#include "base/values/date_time.h"
#include "base/values/names.h"

namespace Engine {

namespace {

using Steady = std::chrono::steady_clock;

struct State {
    Steady::time_point begin = Steady::now();
    double manualStep = -1;  // below 0: the machine's clock
    double skipped = 0;      // added by tests
    double hoursAhead = 0;
    double real = 0, game = 0, fixedDue = 0;
    float frame = 0, unscaled = 0, scale = 1;
    int64_t frames = 0;
    bool leavesOut = false;
} now;

// Where manual time begins: a fixed moment, so that tests read the same dates each time.
constexpr int64_t ManualBegin = 1'700'000'000;
std::atomic<int64_t> manualTicks;  // the date and time then; 0: the machine's

void SetDate() {
    auto date = DateTime::FromUnixSeconds(ManualBegin) + TimeSpan::FromSeconds(now.real + now.skipped);
    manualTicks = now.manualStep < 0 ? 0 : date.ticks;
}

}

double Clock::Time() { return now.game; }
float Clock::FrameTime() { return now.frame; }
float Clock::UnscaledTime() { return now.unscaled; }
double Clock::RealTime() {
    if (now.manualStep >= 0) return now.real + now.skipped;
    return std::chrono::duration<double>(Steady::now() - now.begin).count();
}
int64_t Clock::FrameCount() { return now.frames; }
float Clock::Scale() { return now.scale; }
void Clock::SetScale(float scale) { now.scale = std::max(scale, 0.f); }

int64_t Clock::UtcTicks() {
    if (int64_t ticks = manualTicks) return ticks;
    auto since = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::UnixEpoch + std::chrono::duration_cast<std::chrono::nanoseconds>(since).count() / 100;
}

int64_t Clock::LocalTicks() {
    int64_t ticks = UtcTicks();
    if (manualTicks) return ticks + int64_t(now.hoursAhead * 3600) * TimeSpan::PerSecond;
    std::time_t seconds = (ticks - DateTime::UnixEpoch) / TimeSpan::PerSecond;
    std::tm local;
    localtime_r(&seconds, &local);
    return ticks + local.tm_gmtoff * TimeSpan::PerSecond;
}

void Clock::UseManual(float secondsPerFrame) {
    if (now.manualStep < 0) now = State();
    now.manualStep = secondsPerFrame;
    SetDate();
}

void Clock::Skip(double seconds) {
    now.skipped += seconds;
    SetDate();
}

void Clock::StandAt(double hoursAhead) { now.hoursAhead = hoursAhead; }

void Clock::BeginFrame() {
    double real = now.manualStep >= 0 ? now.real + now.manualStep + now.skipped : RealTime();
    now.skipped = 0;
    now.unscaled = float(real - now.real);
    now.real = real;
    now.frame = std::min(now.unscaled, std::exchange(now.leavesOut, false) ? FixedStep : LongestFrame) * now.scale;
    now.game += now.frame;
    now.fixedDue += now.frame;
    ++now.frames;
    SetDate();
}

void Clock::LeaveOutFrame() { now.leavesOut = true; }

bool Clock::TakeFixedStep() {
    if (now.fixedDue < FixedStep) return false;
    now.fixedDue -= FixedStep;
    return true;
}

}
