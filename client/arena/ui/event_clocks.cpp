#include "client/arena/ui/event_clocks.h"
#include "base/log/log.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "client/ui/game_timer.h"

namespace Kestrova::Client {

std::string ClockText(int seconds) { return Format("{0}:{1:00}", seconds / 60, seconds % 60); }

void EventClock::OnEnabled() {
    Hear(_gameTimer->Tick, [this] { if (_isRunning) OnTick(); });
}

void EventClock::GameStart(int tickCount) {
    Log::Debug("GAME START");
    _tickCounter = _timeTickMatch = tickCount;
    _isRunning = true;
}

void TreasureArenaTimer::OnEnabled() {
    EventClock::OnEnabled();
    Hear(_battleUser->OnInitTreasureBattleData, [this](auto args) { GameStart(args->currentTick); });
    Hear(_treasureUser->OnGameResultTreasureBattle, &TreasureArenaTimer::Stop);
}

void TreasureArenaTimer::OnTick() {
    if (--_tickCounter >= 0) ShowTime(_tickCounter);
}

void EventDeathTimeTimer::OnEnabled() {
    EventClock::OnEnabled();
    Hear(_battleUser->OnInitTimeReward, [this](int currentTick, auto) { GameStart(currentTick); });
    Hear(_profile->OnGameResultEventDeathTime, &EventDeathTimeTimer::Stop);
}

void EventDeathTimeTimer::OnTick() {
    ShowTime(++_tickCounter);
    TimeTick(int(_tickCounter));
}

}
