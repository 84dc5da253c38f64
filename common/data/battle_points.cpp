#include "common/data/battle_points.h"

namespace Kestrova::Common::Data {

bool BattlePointsRewardProfile::GetRewardState(const String& id) const {
    auto reward = battlePointsRewardStateMap.Get(id);
    return reward && reward->state;
}

int64_t BattlePointsRewardProfile::GetRewardTimeEnd(const String& id) const {
    auto reward = battlePointsRewardStateMap.Get(id);
    return reward ? reward->timeEnd : 0;
}

}
