#pragma once
#include "common/content/data_container.h"
#include "common/data/battle_points.h"

namespace Kestrova::Client {

ENTRY(BattlePointsRewardContainerData, (BattlePointsRewardType) rewardType, (const Picture*) rewardBigIco);

// A picture for each kind of reward on the road of battle points.
struct BattlePointsRewardContainer : DataContainer {
    DATA(BattlePointsRewardContainer, (List<Ref<BattlePointsRewardContainerData>>) battlePointsRewardContainerData)

    Ref<BattlePointsRewardContainerData> Item(BattlePointsRewardType rewardType) const {
        return FindBy(&BattlePointsRewardContainerData::rewardType, rewardType, battlePointsRewardContainerData);
    }
};

}
