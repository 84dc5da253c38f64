#pragma once
#include "client/arena/simulation/arenas_list.h"

namespace Kestrova::Client {

// Where squads appear, and where they go from there. No lane is the left one.
class SpawnPointsController {
public:
    explicit SpawnPointsController(Ref<ArenaInfo> arena) : arena(arena) {}

    Vector2 GetSpawnPointVector(BattleInfo::Lane lane, WarringGroup side) const { return On(lane, side)->start; }
    Vector2 GetMovePointVector(BattleInfo::Lane lane, WarringGroup side) const { return On(lane, side)->end; }
    Vector2 GetBaseSpawnPointVector(WarringGroup side) const { return arena->spawnBases[side]; }

private:
    Ref<SpawnInfo> On(BattleInfo::Lane lane, WarringGroup side) const;

    Ref<ArenaInfo> arena;
};

}
