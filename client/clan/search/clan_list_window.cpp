#include "client/clan/search/clan_list_window.h"
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/clan/clan_section.h"
#include "client/clan/info/clan_info_window.h"
#include "client/clan/search/advanced_search_window.h"
#include "client/clan/search/clan_list_item.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ClanListWindow::OnEnabled() {
    Hear(_clanUser->OnSendFoundClans, &ClanListWindow::ShowFoundClans);
    Hear(_clanUser->OnSendClanInformation, [this](auto args) {
        Update(args->clanId, args->clanData);
        SetMembers(args->clanId, args->clanMember);
    });
    Hear(_clanUser->OnSendClanMembers, [this](auto args) { SetMembers(args->clanId, args->clanMember); });
    Hear(_clanUser->OnUpdateClanData, [this](auto args) { Update(OrEmpty(args->clanData)->clanId, args->clanData); });
    Hear(_profileController->OnGetClanInformationUnSuccessfully, &ClanListWindow::ForgetClan);
    Hear(_profileController->OnInviteFriendToClanRequest, &ClanListWindow::CheckInviteFriendToClanRequest);
    Hear(_profileController->OnSetRestoreMainMenuData, &ClanListWindow::CheckInviteFriendToClanRequest);
    Hear(_profileController->OnJoinToClanUnSuccessfully, [this](auto args) {
        if (args->joinToClanUnSuccessfullyType == ClanInfo::JoinToClanUnSuccessfullyType::InviteNotExist)
            CheckInviteFriendToClanRequest();
    });
}

void ClanListWindow::PreOpen() {
    CheckInviteFriendToClanRequest();
    SearchClans();
    isShowing = true;
}

void ClanListWindow::SearchClans() {
    auto& filter = *_advancedSearchWindow;
    _clientRpcController->Send("clanUser", "clanSearch",
                               New<ClanSearchArgs>(clanNameText->Value(), filter.currentMinMemberLevel(),
                                                   filter.currentMaxMemberLevel(), filter.currentClanPointsLevel(),
                                                   filter.onlyCanJoin, filter.currentLocation));
}

void ClanListWindow::ClearName() { clanNameText->SetValue(""); }
void ClanListWindow::ShowAdvancedSearch() { _advancedSearchWindow->Show(object->GetAbove<ClanSectionRoot>()); }

// A clan that is listed already keeps its row as it is.
void ClanListWindow::ShowFoundClans(Ref<SendFoundClansArgs> args) {
    if (!args) return;
    if (args->clans.IsEmpty()) return _lineTextInfoStack->Tell("str_clan_no_found_clans");
    auto oldRows = std::exchange(clanListItemList, {});
    clansList = {};
    for (auto& clan : args->clans) {
        auto data = New<ClanAndClanMemberData>();
        data->clanData = clan;
        clansList.Set(clan->clanId, data);
        auto* row = oldRows.Get(clan->clanId);
        clanListItemList.Set(clan->clanId, row ? row : NewRow(*clan));
    }
    for (auto& [clanId, row] : oldRows)
        if (!clanListItemList.Contains(clanId)) ObjectPool::GiveBack(row->object);
    clanListView->SetPosition({0, 1});
}

ClanListItem* ClanListWindow::NewRow(const ClanData& clan) {
    auto* row = ObjectPool::Take(*clanListItem->object, clanListItem->object->Parent())->Get<ClanListItem>();
    row->SetClanData(clan, IconOf(clan));
    row->OnShowClanInfo.AddIfMissed(this, &ClanListWindow::ShowClanInfo);
    return row;
}

const Picture* ClanListWindow::IconOf(const ClanData& clan) const {
    return _referencesContainers->iconResourcesCommon->GetBadgeIcon(clan.badgeType);
}

void ClanListWindow::ShowClanInfo(String clanId) {
    if (!clansList.Contains(clanId)) return Log::Debug("В списке нет такого клана");
    _clanInfoWindow->ShowOnClanInfoScreen(clanId);
}

void ClanListWindow::Update(const String& clanId, Ref<ClanData> clan) {
    if (!clan) return;
    if (auto known = clansList.Get(clanId)) known->clanData = clan;
    if (auto* row = clanListItemList.Get(clanId)) row->SetClanData(*clan, IconOf(*clan));
}

void ClanListWindow::SetMembers(const String& clanId, const List<Ref<PlayerUserDataFixed>>& members) {
    auto known = clansList.Get(clanId);
    if (!known) return;
    known->membersData = {};
    for (auto& member : members) known->membersData.Add(member->ConvertToData());
}

void ClanListWindow::ForgetClan(Ref<GetClanInformationUnSuccessfullyArgs> args) {
    clansList.Remove(args->clanId);
    if (auto* row = clanListItemList.Get(args->clanId)) {
        ObjectPool::GiveBack(row->object);
        clanListItemList.Remove(args->clanId);
    }
    CheckInviteFriendToClanRequest();
    if (isShowing) _lineTextInfoStack->Tell("str_clan_was_removed");
}

Ref<InviteFriendToClanRequestData> ClanListWindow::Invitation() const {
    auto invitation = _profileController->profileData->inviteFriendToClanRequestData;
    return invitation && !invitation->clanId.IsNullOrEmpty() ? invitation : nullptr;
}

void ClanListWindow::CheckInviteFriendToClanRequest() {
    auto invitation = Invitation();
    pnlInviteFriend->SetActive(bool(invitation));
    foundClans->rectangle->Stretch(0, 0, 0, invitation ? SizeOf(*pnlInviteFriend).y : 0);
    if (!invitation) return;
    clanInviteUser->text = Strings::Get("str_clan_invite_to_clan_from") + " " + invitation->playerName;
    auto clan = OrEmpty(invitation->clanData);
    clanName->text = clan->name;
    imgIconClan->Show(IconOf(*clan));
}

void ClanListWindow::AcceptJoinInviteClan() {
    if (auto invitation = Invitation()) _clanInfoWindow->ShowOnClanInfoScreen(invitation->clanId, true);
}

void ClanListWindow::DeclineJoinToClan() {
    if (!_clientRpcController->Send("profile", "declineJoinToClan")) return;
    _profileController->DeclineJoinToClan();
    CheckInviteFriendToClanRequest();
}

}
