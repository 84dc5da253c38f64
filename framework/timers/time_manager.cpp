#include "framework/timers/time_manager.h"
#include "base/values/make_tables.h"
#include "engine/objects/life.h"
#include "engine/time/clock.h"

namespace Vantrel {

RECORD_TABLES(Timer, Watch)

// A second counts once more than a whole one has passed.
bool Timer::Process(float seconds) {
    if (isPaused) return false;
    secondsLeftFraction -= seconds;
    if (secondsLeftFraction < -1) {
        int passed = int(-secondsLeftFraction);
        secondsLeftFraction += passed;
        secondsLeft -= passed;
    }
    return secondsLeft < 1;
}

void Watch::Process(float seconds) {
    if (isPaused) return;
    elapsedSecondFraction += seconds;
    if (elapsedSecondFraction <= 1) return;
    int passed = int(elapsedSecondFraction);
    elapsedSecondFraction -= passed;
    elapsedSeconds += passed;
}

bool TimeManager::AddTimer(String token, TimeType type, int seconds, String handlerName) {
    if (IsTimerExist(token) || handlerName.IsNull()) return false;
    timers.Add(token, New<Timer>(seconds, false, type, handlerName));
    return true;
}

int TimeManager::GetTimerRemainingTime(const String& token) const {
    auto* timer = timers.Find(token);
    return timer ? (*timer)->secondsLeft : -1;
}

bool TimeManager::PauseTimer(const String& token, bool isPaused) {
    auto* timer = timers.Find(token);
    if (timer) (*timer)->isPaused = isPaused;
    return timer;
}

bool TimeManager::StartWatch(String token, TimeType type) {
    if (IsWatchExist(token)) return false;
    watches.Add(token, New<Watch>(0, type, false));
    return true;
}

int TimeManager::GetWatchTime(const String& token) const {
    auto* watch = watches.Find(token);
    return watch ? (*watch)->elapsedSeconds : -1;
}

bool TimeManager::PauseWatch(const String& token, bool isPaused) {
    auto* watch = watches.Find(token);
    if (watch) (*watch)->isPaused = isPaused;
    return watch;
}

// Handlers may schedule and end timers: what they schedule counts from the next update on.
void TimeManager::Update() {
    float seconds = Clock::UnscaledTime();
    auto counted = std::exchange(timers, {});
    for (auto& [token, timer] : counted) {
        if (!timer->Process(seconds) || !handlers.Contains(timer->handlerName)) {
            timers.Set(token, timer);
            continue;
        }
        auto handler = handlers[timer->handlerName];  // may remove itself
        Engine::Life::Guard("A timer's handler", [&] { handler(token); });  // the other timers go on
    }
    for (auto& [_, watch] : watches) watch->Process(seconds);
}

void TimeManager::Stop() {
    timers.Clear();
    watches.Clear();
}

void TimeManager::CorrectTime(float seconds) {
    for (auto& [_, timer] : timers) timer->secondsLeftFraction += seconds;
    for (auto& [_, watch] : watches) watch->elapsedSecondFraction += seconds;
}

}
