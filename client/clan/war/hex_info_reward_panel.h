#pragma once
#include "common/base_behaviour.h"
#include "common/data/clan_war.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class RewardItem;
class RewardPanel;

// What the player's clan gets for a hex.
class HexInfoRewardPanel : public BaseBehaviour {
public:
    CLASS(HexInfoRewardPanel, BaseBehaviour)
    FIELDS(
        (Link<Text>) txtReward,
        (Link<RewardPanel>) rewardPanel,
        (Link<SceneObject>) imgRewardBack,
        (Link<RewardItem>) clanWarPointsRewardItem,
        (float, 70) minSizeX,   // with one or two things to win
        (float, 110) maxSizeX)

    void ShowReward(Ref<HexReward> reward, HexRewardType rewardType);  // none has nothing to show
};

}
