#include "client/clan/info/member_list_item.h"
#include "base/text/lower_case.h"
#include "client/clan/info/clan_utils.h"
#include "client/common/profile/clan_records.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/ui/button_click_handler.h"
#include "common/lists/exp_for_level_list.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void MemberListItem::OnWake() {
    Get<ButtonClickHandler>()->ButtonPressed.Add(this, &MemberListItem::ShowMemberClanInfo);
}

void MemberListItem::Init(Ref<PlayerUserData> data, int index, bool isMe) {
    if (!_expForLevelList) BuildUp();  // rows are filled before they wake
    playerUserData = data;
    ShowPlace(index);
    nameText->text = data->playerName;
    nameText->color = _playerProfileWindow->NameColor(data->playerNameMode);
    ShowType(data->clanMemberType);
    if (levelText) levelText->text = std::to_string(_expForLevelList->GetLevelByExp(data->experience) + 1);
    scoreText->text = std::to_string(data->battlePoints);
    back->color = isMe ? ownBackColor : Color(1, 1, 1, 1);
}

void MemberListItem::ShowPlace(int index) {
    bool isTop = index >= 1 && index <= topMembersColors.Count();
    indexIcon->object->SetActive(isTop);
    if (isTop) indexIcon->color = topMembersColors[index - 1];
    indexText->text = std::to_string(index);
}

void MemberListItem::ShowType(ClanInfo::MemberType memberType) {
    bool isInClan = memberType != ClanInfo::MemberType::NoClan;
    typeText->text = Strings::Get(isInClan ? "str_clan_info_" + LowerCase(NameOf(memberType)) : "str_player_no_clan");
}

void MemberListItem::ChangeMemberType(ClanInfo::MemberType memberType) {
    ShowType(memberType);
    playerUserData->clanMemberType = memberType;
}

void MemberListItem::ShowMemberClanInfo() {
    if (playerUserData) OnShowClanMemberInfo(playerUserData);
}

void ClanOwnMemberListItem::Init(Ref<PlayerUserData> data, int index, bool isMe) {
    MemberListItem::Init(data, index, isMe);
    ShowLastOnline();
}

void ClanOwnMemberListItem::ShowLastOnline() {
    auto& data = *playerUserData;
    lastOnlineDateText->text = ClanUtils::GetLastOnlineString(data.isOnline, data.lastOnlineDate, _time->ServerNow());
}

void MemberListItemMedals::Init(Ref<PlayerUserData> data, int index, bool isMe) {
    MemberListItem::Init(data, index, isMe);
    scoreText->text = std::to_string(data->clanWinMedals);
}

void MemberListItemMedals::Init(const MemberListItemData& data) {
    playerUserData = nullptr;
    ShowPlace(data.index);
    nameText->text = data.playerName;
    ShowType(data.memberType);
    scoreText->text = std::to_string(data.playerScore);
}

}
