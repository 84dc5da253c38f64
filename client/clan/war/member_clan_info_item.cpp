#include "client/clan/war/member_clan_info_item.h"
#include "client/clan/war/clan_war_state.h"
#include "client/common/profile/clan_war_group.h"
#include "common/content/references_containers.h"

namespace Kestrova::Client {

constexpr Color OwnBack = {0.50980395f, 1, 0.50980395f, 1}, OtherBack = {1, 1, 1, 1};

void MemberClanInfoItem::Init(String clanId, const CaptureHexInfo& captureHexInfo, int place, bool hasChest) {
    BuildUp();
    numberInList->text = std::to_string(place);
    auto& colors = _referencesContainers->iconResourcesMenu->topMembersColors;
    pnlRarity->SetEnabled(place <= 3);
    pnlRarity->color = place <= std::min(3, colors.Count()) ? colors[place - 1] : Color{1, 1, 1, 1};
    clanName->text = _war->NameOf(clanId);
    icon->Show(_war->BadgeOf(clanId));
    back->color = clanId == _war->OwnClan() ? OwnBack : OtherBack;
    txtClanWarPoints->text = std::to_string(_war->Group()->GetClanWarPoints(clanId));
    txtCountCaptureHex->text = std::to_string(captureHexInfo.captureHex);
    txtCountCaptureCity->text = std::to_string(captureHexInfo.captureCity);
    txtAddedInfluencePoints->text = std::to_string(captureHexInfo.addedInfluencePoints);
    if (hasChest) rewardLevel->SetNewText("str_clanwar_members_reward_level", 7 - place);
    rewardLevel->object->SetActive(hasChest);
    pnlRewardIcon->SetActive(hasChest);
    pnlWarningIcon->SetActive(!hasChest);
    // A row that is used again forgets who heard it before.
    btnClanItem->ButtonPressed = btnRewardInfo->ButtonPressed = {};
    btnClanItem->ButtonPressed.Add([=, this] { OnClickClanInfoItem(clanId); });
    btnRewardInfo->ButtonPressed.Add([=, this] { OnClickReward(clanId); });
}

}
