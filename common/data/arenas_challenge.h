#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// Each arena's figure, by the battle points from which the arena is open.
MESSAGE(ArenasChallengeData, (Map<String, int>) battlePointsChallenge);

MESSAGE(ArenasChallengeParams, (Ref<ArenasChallengeData>) arenasChallengeData);

// How the last arena challenge ended for the player.
struct ArenasChallengeProfile2 : Record {
    RECORD(ArenasChallengeProfile2,
        (int) battlePointsChallenge,
        (bool) isEndArenasChallenge,  // it has ended, and the result is still to be shown
        (int) oldBattlePoints)

    bool IsReward() const { return battlePointsChallenge > 0; }
};

}
