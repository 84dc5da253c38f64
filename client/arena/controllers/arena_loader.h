#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

// Builds the battlefield. Whoever sends the player into a battle says here which one.
class ArenaLoader : public BaseBehaviour {
public:
    CLASS(ArenaLoader, BaseBehaviour)

    inline static String arenaName;  // as the server calls it: "arena_7"
    inline static BattleInfo::ArenaSide arenaSide = BattleInfo::ArenaSide::Front;
    inline static bool isWithBot = false;
};

}
