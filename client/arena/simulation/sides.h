#pragma once
#include "common/data/battle.h"

namespace Kestrova::Client {

// Left and right are as each side sees them: the enemy looks from the other end of the field.
BattleInfo::Lane GetLaneByPointX(float x, WarringGroup side);
BattleInfo::FlagType GetFlagTypeByLane(BattleInfo::Lane lane, WarringGroup side);

WarringGroup GetEnemyForPlayer(WarringGroup side);
// How `target` looks to `current`: himself, an enemy or nobody.
WarringGroup GetWarringGroupByPlayer(WarringGroup current, WarringGroup target);

}
