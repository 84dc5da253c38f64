#pragma once
#include "client/mainmenu/crates/reward_panel.h"
#include "common/data/raid.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A stage of a raid, and the cards that the one to be won next brings.
class RaidItem : public BaseBehaviour {
public:
    CLASS(RaidItem, BaseBehaviour)
    FIELDS(
        (Link<Text>) titleText,
        (Link<Text>) descriptionText,
        (Link<SceneObject>) raidLock,
        (Link<Text>) numberLock,
        (Link<SceneObject>) raidActive,
        (Link<Image>) raidStageIcon,
        (Link<RewardPanel>) rewardPanel,
        (Link<SceneObject>) raidDone,
        (Link<Text>) numberDone,
        (Link<Image>) raidStageIconDone)

    void Init(String raidId, int raidStage, const Picture* icon);
    void SetLockRaid() { Show(raidLock); }
    void SetActiveRaid(const RaidStageReward& raidStageReward);
    void SetRewardStageRaid(const RaidStageReward& raidStageReward);
    void SetDoneRaid() { Show(raidDone); }

private:
    void Show(const SceneObject* part);  // which gives it its height
};

}
