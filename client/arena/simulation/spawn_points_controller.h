#pragma once
#include "client/arena/simulation/arenas_list.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

// Where squads appear, and where they go from there. No lane is the left one, but no point the player's center.
class SpawnPointsController {
public:
    using Lane = BattleInfo::Lane;
    using SpawnPointType = SquadInfo::SpawnPointType;

    explicit SpawnPointsController(Ref<ArenaInfo> arena) : arena(arena) {}

    static SpawnPointType LaneToPoint(Lane lane);
    Vector2 GetSpawnPointVector(SpawnPointType type, WarringGroup side) const { return On(type, side)->start; }
    Vector2 GetSpawnPointVector(Lane lane, WarringGroup side) const { return On(LaneToPoint(lane), side)->start; }
    Vector2 GetMovePointVector(SpawnPointType type, WarringGroup side) const { return On(type, side)->end; }
    Vector2 GetMovePointVector(Lane lane, WarringGroup side) const { return On(LaneToPoint(lane), side)->end; }
    Vector2 GetBaseSpawnPointVector(WarringGroup side) const { return arena->spawnBases[side]; }

private:
    Ref<SpawnInfo> On(SpawnPointType type, WarringGroup side) const;

    Ref<ArenaInfo> arena;
};

}
