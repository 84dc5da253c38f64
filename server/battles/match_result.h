#pragma once
#include "client/rpc/profile/battle_result.h"

namespace Server {

using namespace Kestrova::Client;
using namespace Kestrova::Common::Data;

// How a match has ended, and what the player did in it, which only his account hears.
struct MatchResult : GameResultArgs {
    DERIVED(MatchResult, GameResultArgs)
    KEPT(
        (CardInfo::Nation) nation,       // whose deck he played
        (int) capturedFlags,
        (int) destroyedVehicles,
        (Map<String, int>) playedCards)  // how often, by the names of their types
};

}
