#include "client/ui/game_timer.h"
#include "engine/motion/tween.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

void GameTimer::StopTimer() {
    timerState = TimerState::Stopped;
    tickCounter = 0;
}

std::shared_ptr<void> GameTimer::Hold() {
    return holds.Take(*this, [](bool isHeld) { isHeld ? Tween::PauseAll() : Tween::ResumeAll(); });
}

// At most one tick a step: after a delay the clock is late rather than hasty.
void GameTimer::OnFixedStep() {
    if (!IsRunning()) return;
    float passed = _timer;
    _timer += Clock::FixedStep;
    if (passed <= tickLength) return;
    _timer -= tickLength;  // first, since a failing handler ends this step
    ++tickCounter;
    Tick();
}

}
