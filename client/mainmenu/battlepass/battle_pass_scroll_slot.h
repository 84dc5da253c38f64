#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/button.h"

namespace Engine {
class Image;
class Text;
struct Picture;
}
namespace Kestrova::Common::Data {
struct BattlePassRewardLevel;
struct BattlePassRewardSlot;
}

namespace Kestrova::Client {

struct IconResourcesCommon;

// One of the two rewards of a level.
class BattlePassReward : public BaseBehaviour {
public:
    CLASS(BattlePassReward, BaseBehaviour)
    FIELDS(
        (Link<Button>) button,
        (Link<SceneObject>) getReward,  // invites to take it
        (Link<SceneObject>) done,
        (Link<SceneObject>) iconBack,
        (float, 200) widthDefaultIconBack,
        (float, 300) widthWideIconBack,
        (Link<Image>) icon,
        (Link<Text>) count,
        (const Picture*) dogTags,
        (const Picture*) powerCards,
        (const Picture*) emoji,
        (const Picture*) chestSpeedUp,
        (const Picture*) start,
        (const Picture*) goldName,
        (const Picture*) gift)

    void Show(const BattlePassRewardSlot& reward, const IconResourcesCommon& icons, bool isReached);
    void SetDone(bool isDone);
    void WaitForAnswer() { button->interactable = false; }

private:
    const Picture* PictureOf(const BattlePassRewardSlot& reward, const IconResourcesCommon& icons) const;
};

// A level of the battle pass: what it brings for free, and what with the pass.
class BattlePassScrollSlot : public BaseBehaviour {
public:
    CLASS(BattlePassScrollSlot, BaseBehaviour)
    FIELDS(
        (Link<BattlePassReward>) pass,
        (Link<BattlePassReward>) free,
        (Link<SceneObject>) unlocked,  // once either is taken
        (Link<Text>) level)
    CALLS(ClickPass, ClickFree)

    using Click = std::function<void(int slotNumber, bool isFree)>;
    void Init(const BattlePassRewardLevel& rewards, const IconResourcesCommon& icons, bool isReached, int slotNumber,
              Click click);
    void SetStateDone(bool isDoneFree, bool isDonePass);
    BattlePassReward& Reward(bool isFree) const { return isFree ? *free : *pass; }

private:
    void ClickPass() { _click(_slotNumber, false); }
    void ClickFree() { _click(_slotNumber, true); }

    int _slotNumber = -1;
    Click _click;
};

}
