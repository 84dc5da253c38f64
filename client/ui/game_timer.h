#pragma once
#include "base/values/enumeration.h"
#include "base/values/event.h"
#include "client/ui/shared_hold.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

PLAIN_ENUM(TimerState, Stopped, Running, Paused)

// The clock of a battle. Whatever advances in steps counts its ticks, so that pausing the clock pauses the battle.
class GameTimer : public BaseBehaviour {
public:
    CLASS(GameTimer, BaseBehaviour)
    FIELDS((float, 0.1f) tickLength)  // seconds

    Event<> Tick;

    void StartTimer() { timerState = TimerState::Running; }
    void PauseTimer() { timerState = TimerState::Paused; }
    void StopTimer();
    // It stands still, with all that moves, as long as somebody holds it, and whoever else starts it.
    std::shared_ptr<void> Hold();
    bool IsRunning() const { return timerState == TimerState::Running && !holds.IsTaken(); }

    // To be read only
    TimerState timerState = TimerState::Stopped;
    int tickCounter = 0;  // since the last stop

    void OnFixedStep() override;

private:
    SharedHold holds;
    float _timer = 0;  // since the last tick; it outlives a pause and a stop
};

}
