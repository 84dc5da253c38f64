#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// Where the player stands in an event of the event arenas.
MESSAGE(GameEventProfile,
    (int) stageEvent,
    (bool) isWinEvent,
    (int) countWin,
    (int) countLose,
    (bool) isReward);  // the reward waits to be taken

// One of the best times in the event "DeathTime".
MESSAGE(DeathTimeTopItem, (String) userId, (String) playerName, (int) seconds);

}
