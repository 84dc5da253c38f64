#pragma once
#include "client/mainmenu/crates/reward_panel.h"
#include "common/data/raid.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// The stage of a raid that is to be won next, and the cards that it brings.
class RaidItem : public BaseBehaviour {
public:
    CLASS(RaidItem, BaseBehaviour)
    FIELDS(
        (Link<Text>) titleText,
        (Link<Text>) descriptionText,
        (Link<Image>) raidStageIcon,
        (Link<RewardPanel>) rewardPanel)

    void Init(String raidId, int raidStage, const Picture* raidStageIcon);
    void SetActiveRaid(const RaidStageReward& raidStageReward);
};

}
