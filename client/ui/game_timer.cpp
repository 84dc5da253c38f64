#include "client/ui/game_timer.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

void GameTimer::StopTimer() {
    timerState = TimerState::Stopped;
    tickCounter = 0;
}

// At most one tick a step: after a delay the clock is late rather than hasty.
void GameTimer::OnFixedStep() {
    if (timerState != TimerState::Running) return;
    float passed = _timer;
    _timer += Clock::FixedStep;
    if (passed <= tickLength) return;
    _timer -= tickLength;  // first, since a failing handler ends this step
    ++tickCounter;
    Tick();
}

}
