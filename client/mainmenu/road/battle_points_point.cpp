#include "client/mainmenu/road/battle_points_point.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void BattlePointsPoint::SetIcon(BattlePointsRewardType rewardType, String chestId) {
    BuildUp();  // its window may still wait for another
    auto look = _references->battlePointsRewardContainer->Item(rewardType);
    auto* chest = rewardType == BattlePointsRewardType::Chest ? _references->iconResourcesCommon->GetChestSprite(chestId)
                                                              : nullptr;
    icon->picture = chest ? chest : look ? look->rewardBigIco : nullptr;
}

void BattlePointsPoint::Show(const BattlePointsRewardData& reward, bool isTaken) {
    SetIcon(reward.rewardType, reward.rewardId);
    name->text = Strings::Get("str_battlepointsreward_task_" + reward.id);
    battlePoints->text = std::to_string(reward.battlePoints);
    taken->SetActive(isTaken);
}

}
