#pragma once
#include "client/mainmenu/crates/reward_panel.h"
#include "common/data/treasure.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A treasure that the player works on: how much ammo he has of what it takes, and then its chest.
class TreasureItem : public BaseBehaviour {
public:
    CLASS(TreasureItem, BaseBehaviour)
    FIELDS(
        (Link<Text>) nameText,
        (Link<Text>) descriptionText,
        (Link<Text>) progressText,
        (Link<Image>) background,
        (Link<Image>) progressFill,
        (Link<SceneObject>) progressPanel,
        (Link<SceneObject>) getRewardPanel,  // in its place when the chest can be taken
        (Link<RewardPanel>) rewardPanel,
        (float, 0.5f) rewardAnimationSpeed)  // seconds that it takes to shrink, and to grow again
    CALLS(GetReward)

    void Init(String treasureId, int treasureIndex, const Picture* back);
    void SetActiveTreasure(const TreasureProgressData& progress, int maxAmmo);
    void GetReward() { OnGetTreasureReward(TreasureId); }

    Event<String> OnGetTreasureReward;
    String TreasureId;

private:
    void Pulse(bool isPulsing);

    Ref<Tween> _pulse;
};

// How far a treasure of the hunt is: the one that the player works on has no sign.
class PanelTreasureInfoIcon : public BaseBehaviour {
public:
    CLASS(PanelTreasureInfoIcon, BaseBehaviour)
    FIELDS((Link<SceneObject>) doneIcon, (Link<SceneObject>) lockIcon)

    void SetActive() { Show(false, false); }
    void SetDone() { Show(true, false); }
    void SetLock() { Show(false, true); }

private:
    void Show(bool isDone, bool isLocked) {
        doneIcon->SetActive(isDone);
        lockIcon->SetActive(isLocked);
    }
};

}
