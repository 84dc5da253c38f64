#include "client/arena/simulation/spawn_points_controller.h"

namespace Kestrova::Client {

SquadInfo::SpawnPointType SpawnPointsController::LaneToPoint(Lane lane) {
    return lane == Lane::None ? SpawnPointType::Left : SpawnPointType(lane);
}

Ref<SpawnInfo> SpawnPointsController::On(SpawnPointType type, WarringGroup side) const {
    if (type == SpawnPointType::None) return arena->spawnInfo[int(SpawnPointType::Center)];
    return arena->spawnInfo[side == WarringGroup::Player ? int(type) : 3 + int(type)];
}

}
