#include "client/arena/simulation/tick_timer.h"
#include <algorithm>

namespace Kestrova::Client {

TickTimer::TickTimer(Event<>& clock, std::function<void()> ring, bool isRepeating)
    : isRepeating(isRepeating), clock(clock), ring(std::move(ring)) {
    clock.Add(this, &TickTimer::OnTick);
}

void TickTimer::Start(int ticks) {
    timerValue = timerLength = ticks;
    isPlaying = true;
}

void TickTimer::Stretch(int ticks) {
    timerValue = timerValue * ticks / std::max(timerLength, 1);
    timerLength = ticks;
}

void TickTimer::Stop() {
    timerValue = 0;
    isPlaying = false;
}

void TickTimer::OnTick() {
    if (!isPlaying) return;
    timerValue -= int(tickMultiplier);
    if (changedCallback) changedCallback(timerValue);
    if (timerValue >= 0) return;
    if (isRepeating) timerValue = timerLength;
    else isPlaying = false;
    ring();
}

}
