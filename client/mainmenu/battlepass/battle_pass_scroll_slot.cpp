#include "client/mainmenu/battlepass/battle_pass_scroll_slot.h"
#include "common/content/icon_resources_common.h"
#include "common/data/battle_pass.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

const Picture* BattlePassReward::PictureOf(const BattlePassRewardSlot& reward, const IconResourcesCommon& icons) const {
    if (reward.chestType != ChestType::None) return icons.GetChestSprite(NameOf(reward.chestType));
    if (reward.dogTags) return dogTags;
    if (!reward.powerCards.IsEmpty()) return powerCards;
    if (reward.uniqueReward == "emoji") return emoji;
    if (reward.uniqueReward == "chest_speedup") return chestSpeedUp;
    if (reward.uniqueReward == "start") return start;
    if (reward.uniqueReward == "gold_name") return goldName;
    return CanBeTaken(reward) ? gift : nullptr;  // something of a later version
}

void BattlePassReward::Show(const BattlePassRewardSlot& reward, const IconResourcesCommon& icons, bool isReached) {
    icon->picture = PictureOf(reward, icons);
    object->SetActive(icon->picture);
    bool isDogTags = icon->picture == dogTags;
    count->object->SetActive(isDogTags);
    if (isDogTags) count->text = std::to_string(reward.dogTags);
    auto size = iconBack->rectangle->Size();
    iconBack->rectangle->SetSize({icon->picture == start ? widthWideIconBack : widthDefaultIconBack, size.y});
    getReward->SetActive(isReached && CanBeTaken(reward));
}

void BattlePassReward::SetDone(bool isDone) {
    done->SetActive(isDone);
    button->interactable = !isDone;
    if (isDone) getReward->SetActive(false);
}

void BattlePassScrollSlot::Init(const BattlePassRewardLevel& rewards, const IconResourcesCommon& icons, bool isReached,
                                int slotNumber, Click click) {
    _slotNumber = slotNumber;
    _click = click;
    level->text = std::to_string(slotNumber);
    pass->Show(*rewards.passSlot, icons, isReached);
    free->Show(*rewards.freeSlot, icons, isReached);
}

void BattlePassScrollSlot::SetStateDone(bool isDoneFree, bool isDonePass) {
    free->SetDone(isDoneFree);
    pass->SetDone(isDonePass);
    unlocked->SetActive(isDoneFree || isDonePass);
}

}
