#include "client/arena/simulation/spawn_points_controller.h"

namespace Kestrova::Client {

Ref<SpawnInfo> SpawnPointsController::On(BattleInfo::Lane lane, WarringGroup side) const {
    int number = lane == BattleInfo::Lane::None ? 0 : int(lane);
    return arena->spawnInfo[side == WarringGroup::Player ? number : 3 + number];
}

}
