#include "client/mainmenu/raids/raid_item.h"
#include "base/text/format.h"
#include "base/text/lower_case.h"
#include "common/strings.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

void RaidItem::Init(String raidId, int raidStage, const Picture* icon) {
    auto key = Format("str_raid_item_tittle_{0}_stage_{1}", LowerCase(raidId), raidStage + 1);
    titleText->text = Strings::Get(key);
    descriptionText->text = Strings::Get(key + "_desc");
    raidStageIcon->picture = raidStageIconDone->picture = icon;
    numberLock->text = numberDone->text = Format("{0}.", raidStage + 1);
}

void RaidItem::Show(const SceneObject* part) {
    for (auto& one : {raidLock, raidActive, raidDone}) one->SetActive(one == part);
    object->rectangle->SetSize({SizeOf(*object).x, SizeOf(*part).y});
}

void RaidItem::SetActiveRaid(const RaidStageReward& raidStageReward) {
    Show(raidActive);
    SetRewardStageRaid(raidStageReward);
}

void RaidItem::SetRewardStageRaid(const RaidStageReward& raidStageReward) {
    rewardPanel->Show({.rewardCardsRarity = raidStageReward.cardTypeReward});
}

}
