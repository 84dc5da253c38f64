#pragma once
#include "common/data/battle.h"
#include "framework/rpc/callback.h"

namespace Kestrova::Client {

MESSAGE(FindFriendMatchArgs, (String) friendId);

MESSAGE(FindMatchEventArgs,
    (String) eventArenaName,  // always empty
    (int) stage,
    (Ref<Callback>) matchFound);

MESSAGE(MatchFoundArgs,
    (String) arenaName,
    (int) playerId,  // 0 plays from the front side of the arena, any other from the back
    (bool) isWithBot,
    (BattleType) battleType);

}
