#pragma once
#include "common/data/arena.h"
#include "common/data/battle_points.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// The rewards along the road of battle points, in the order of the road.
class BattlePointsRewardList : public Object {
public:
    CLASS(BattlePointsRewardList, Object)

    void SetBattlePointsRewardData(List<Ref<BattlePointsRewardData>> rewards) {
        battlePointRewardDataList = rewards.Copy();
    }
    Ref<BattlePointsRewardData> GetBattlePointsRewardById(String id) const;  // none without one

    List<Ref<BattlePointsRewardData>> battlePointRewardDataList;
};

// What the player gets on reaching a level. Many features ask here from which level they are open.
class LevelRewardParamsList : public Object {
public:
    CLASS(LevelRewardParamsList, Object)

    void SetLevelRewardData(List<Ref<LevelRewardElementParam>> rewards) { paramList = rewards.Copy(); }
    Ref<LevelRewardElementParam> GetById(String id) const;  // none without one
    Ref<LevelRewardElementParam> GetByLevel(int level) const;
    bool IsExistByLevel(int level) const { return bool(GetByLevel(level)); }

    List<Ref<LevelRewardElementParam>> paramList;
};

}
