#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// "1:05"
std::string ClockText(int seconds);

// The clock of a battle that has one of its own, on the label with the time. It goes with the ticks of the battle.
class EventClock : public BaseBehaviour {
public:
    CLASS(EventClock, BaseBehaviour)
    NEEDS((Reference<class GameTimer>) _gameTimer, (class BattleUser*) _battleUser)

    void GameStart(int tickCount);
    void Stop() { _isRunning = false; }

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

protected:
    virtual void OnTick() = 0;
    void ShowTime(int64_t ticks) { Get<Text>()->text = ClockText(int(ticks / 10)); }

    int64_t _tickCounter = 0, _timeTickMatch = 0;  // now, and at the beginning

private:
    bool _isRunning = false;
};

// Counts down to the end of a treasure battle.
class TreasureArenaTimer : public EventClock {
public:
    CLASS(TreasureArenaTimer, EventClock)
    NEEDS((class TreasureUser*) _treasureUser)

    int GetTimeMatch() const { return int(_timeTickMatch - _tickCounter) / 10; }  // seconds since the beginning
    void OnEnabled() override;

protected:
    void OnTick() override;
};

// Counts how long the player has lasted.
class EventDeathTimeTimer : public EventClock {
public:
    CLASS(EventDeathTimeTimer, EventClock)
    NEEDS((class Profile*) _profile)

    Event<int> TimeTick;  // with the ticks so far

    void OnEnabled() override;

protected:
    void OnTick() override;
};

}
