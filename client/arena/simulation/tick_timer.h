#pragma once
#include <functional>
#include "base/values/event.h"

namespace Kestrova::Client {

// Counts the ticks of a battle's clock: whatever waits by it stands still when the battle does. It rings on the tick
// after the last one, so Start(0) rings on the next tick and Start(15) on the 16th.
class TickTimer {
public:
    TickTimer(Event<>& clock, std::function<void()> ring, bool isRepeating = false);
    TickTimer(const TickTimer&) = delete;
    ~TickTimer() { Dispose(); }

    void Start(int ticks);
    void Reset() { Start(timerLength); }
    void Stretch(int ticks);  // so long from now on, and as far as it was
    void Pause() { isPlaying = false; }
    void Stop();
    void Dispose() { clock.Remove(this, &TickTimer::OnTick); }  // for good
    int GetCurrentTick() const { return timerLength - timerValue; }  // ticks counted since the start

    int timerValue = 0;  // ticks left
    int timerLength = 0;
    bool isPlaying = false;
    bool isRepeating;
    float tickMultiplier = 1;  // only whole ones count: 2 is twice as fast, and less than 1 stands still
    std::function<void(int ticksLeft)> changedCallback;  // on each tick, if anybody cares

private:
    void OnTick();

    Event<>& clock;
    std::function<void()> ring;
};

}
