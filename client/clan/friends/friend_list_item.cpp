#include "client/clan/friends/friend_list_item.h"
#include "client/clan/info/clan_utils.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "common/content/references_containers.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void FriendListItem::Init(Ref<PlayerUserData> data, bool isMe, DateTime serverTime) {
    BuildUp();
    playerUserData = data;
    nameText->text = data->playerName;
    nameText->color = _playerProfileWindow->NameColor(data->playerNameMode);
    scoreText->text = std::to_string(data->battlePoints);
    back->color = isMe ? Color{130 / 255.f, 1, 130 / 255.f, 1} : Color{1, 1, 1, 1};
    ShowAvatar();
    SetClan();
    SetLastOnline(data->isOnline, serverTime);
    SetIsInBattle(data->isInBattle);
}

void FriendListItem::ShowAvatar() {
    auto commander = CardInfo::CardType::None;
    for (auto& [card, level] : playerUserData->cardInHand) {
        auto data = _cardDataListController->GetCardByType(card);
        if (!data || !data->isCommander) continue;
        commander = card;
        break;
    }
    auto look = _referencesContainers->generalEffectContainer->Item(commander);
    avatar->Show(look ? look->imageMiniIcon : nullptr);
}

void FriendListItem::SetClan() {
    bool isInClan = playerUserData->clanMemberType != ClanInfo::MemberType::NoClan;
    clanBadge->object->SetActive(isInClan);
    clanNameText->object->SetActive(isInClan);
    if (!isInClan) return;
    clanBadge->Show(_referencesContainers->iconResourcesCommon->GetBadgeIcon(playerUserData->clanBadgeType));
    clanNameText->text = playerUserData->clanName;
}

void FriendListItem::SetLastOnline(bool isOnline, DateTime serverTime) {
    if (playerUserData->isOnline && !isOnline) playerUserData->lastOnlineDate = serverTime.UnixSeconds() * 1000;
    playerUserData->isOnline = isOnline;
    lastOnlineText->text = ClanUtils::GetLastOnlineString(isOnline, playerUserData->lastOnlineDate, serverTime);
}

void FriendListItem::SetIsInBattle(bool isInBattle) {
    playerUserData->isInBattle = isInBattle;
    inBattleIcon->SetActive(isInBattle);
}

void FriendListItem::SetFriendUserInClan(Ref<ClanData> clanData) {
    if (!clanData) return SetFriendUserNoClan();
    playerUserData->clanId = clanData->clanId;
    playerUserData->clanName = clanData->name;
    playerUserData->clanWinMedals = clanData->currentWinsMedals;
    playerUserData->clanBadgeType = clanData->badgeType;
    playerUserData->clanMemberType =
        clanData->leaderUsersId == UserId() ? ClanInfo::MemberType::Leader : ClanInfo::MemberType::Member;
    SetClan();
}

void FriendListItem::SetFriendUserNoClan() {
    playerUserData->clanId = playerUserData->clanName = "";
    playerUserData->clanWinMedals = 0;
    playerUserData->clanMemberType = ClanInfo::MemberType::NoClan;
    SetClan();
}

void FriendListItem::OnUpdateClanData(const ClanData& clanData) {
    playerUserData->clanBadgeType = clanData.badgeType;
    SetClan();
}

}
