#include "client/common/params/reward_lists.h"

namespace Kestrova::Client {

Ref<BattlePointsRewardData> BattlePointsRewardList::GetBattlePointsRewardById(String id) const {
    return battlePointRewardDataList.Find([&](auto& reward) { return reward->id == id; });
}

Ref<LevelRewardElementParam> LevelRewardParamsList::GetById(String id) const {
    return paramList.Find([&](auto& reward) { return reward->id == id; });
}

Ref<LevelRewardElementParam> LevelRewardParamsList::GetByLevel(int level) const {
    return paramList.Find([&](auto& reward) { return reward->level == level; });
}

}
