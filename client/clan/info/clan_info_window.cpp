#include "client/clan/info/clan_info_window.h"
#include "base/log/log.h"
#include "base/text/lower_case.h"
#include "client/clan/editors/clan_settings_window.h"
#include "client/clan/editors/location_window.h"
#include "client/clan/info/change_clan_leader_window.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/clan_requests.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/server_requests.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void ClanInfoWindow::OnWake() {
    WindowBehaviour::OnWake();
    CallRepeatedly("ShowAges", 1, 1);
}

void ClanInfoWindow::OnEnabled() {
    auto& profile = *_profileController;
    Hear(_clanUser->OnSendClanInformation, &ClanInfoWindow::ShowClan);
    Hear(_clanUser->OnUpdateClanData, [this](auto args) {
        Log::Debug("[Clan Info Window] Clan data was updated");
        UpdateClan(args->clanData);
    });
    Hear(profile.OnUpdateCardRequestingMessage, [this](auto args) { UpdateClan(args->clanData); });
    Hear(profile.OnLeaveClanSuccessfully, [this](auto) { HideWithoutClan("Player has left clan"); });
    Hear(profile.OnRemoveUserFromClanSuccessfully, [this](auto) { HideWithoutClan("Player was kicked from clan"); });
    Hear(_clanUser->OnSetClanLeader, [this] { HideWithoutClan("Player has become leader of clan"); });
}

void ClanInfoWindow::ShowOnClanInfoScreen(String clanId, bool isInvitation) {
    auto& refused = _profileController->OnGetClanInformationUnSuccessfully;
    _clanId = clanId;
    _isInvitation = isInvitation;
    isWaitingServerRespond = _server->Ask(
        "clanUser", "getClanInformation", New<GetClanInformationArgs>(clanId),
        {Answer(_clanUser->OnSendClanInformation), Answer(refused, this, &ClanInfoWindow::ClanIsGone)});
}

void ClanInfoWindow::ShowClan(Ref<SendClanInformationArgs> args) {
    if ((!isShowing && !isWaitingServerRespond) || !args->clanData || args->clanData->clanId != _clanId) return;
    _clanData = args->clanData;
    members = {};
    for (auto& member : args->clanMember) members.Add(member->ConvertToData());
    members.Sort([](auto& a, auto& b) { return a->battlePoints > b->battlePoints; });
    Show();
    if (std::exchange(isWaitingServerRespond, false)) SelectSection(0);
}

void ClanInfoWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    if (!_clanData) return;
    ShowInformation();
    ShowMembers();
    CheckButtons();
}

// Maybe since the player was removed from the clan: then what he has opened here goes along. An answer that is still on
// its way doesn't bring the page back.
void ClanInfoWindow::Hide() {
    isWaitingServerRespond = false;
    if (isShowing) {
        _clanSettingsWindow->Hide();
        _changeClanLeaderWindow->Hide();
        _popupClanBtnWindow->Hide();
        if (_notificationWnd->OnButtonLeft.HasHandlers()) _notificationWnd->Hide();  // whether to leave
    }
    WindowBehaviour::Hide();
}

void ClanInfoWindow::ClanIsGone() {
    _lineTextInfoStack->Tell("str_clan_was_removed");
    Hide();
}

void ClanInfoWindow::UpdateClan(Ref<ClanData> clan) {
    if (!isShowing || !clan || clan->clanId != _clanId) return;
    _clanData = clan;
    ShowInformation();
}

void ClanInfoWindow::ShowInformation() {
    auto& clan = *_clanData;
    badgeImage->Show(_referencesContainers->iconResourcesCommon->GetBadgeIcon(clan.badgeType));
    nameText->text = clan.name;
    descriptionText->text = clan.description;
    tagText->text = clan.tag;
    scoreText->text = std::to_string(clan.totalBattlePoints);
    donationsText->text = std::to_string(clan.donations);
    typeText->text = Strings::Get("str_clan_create_type_" + LowerCase(NameOf(clan.joiningType)));
    trophiesText->text = std::to_string(clan.necessaryBattlePoints);
    locationText->text = LocationWindow::NameOf(clan.location);
    membersText->text = Format("{0}/{1}", clan.currentMembers, clan.maxMembers);
}

void ClanInfoWindow::ShowMembers() {
    bool isMine = CheckIsMyClan();
    auto& me = _profileController->profileData->serverUserId;
    auto prepare = [this](MemberListItem& row) {
        row.OnShowClanMemberInfo.Add(this, &ClanInfoWindow::OnShowClanMemberInfo);
    };
    int place = 0;
    auto fill = [&](MemberListItem& row, PlayerUserData& member) { row.Init(&member, ++place, member.userId == me); };
    rows.Show(*memberListItem, isMine ? List<Ref<PlayerUserData>>() : members, prepare, fill);
    ownRows.Show(*clanOwnMemberListItem, isMine ? members : List<Ref<PlayerUserData>>(), prepare, fill);
}

void ClanInfoWindow::ShowAges() {
    for (int i = 0; auto* row = ownRows.At(i); ++i) row->ShowLastOnline();
}

void ClanInfoWindow::ChangeClanLeader(String oldClanLeader, String newClanLeader) {
    for (auto& member : members)
        if (member->userId == oldClanLeader) member->clanMemberType = ClanInfo::MemberType::Member;
        else if (member->userId == newClanLeader) member->clanMemberType = ClanInfo::MemberType::Leader;
    ShowMembers();
    CheckButtons();
}

bool ClanInfoWindow::CheckIsMyClan() const {
    auto& player = *_profileController->profileData;
    return player.InClan() && player.clan->clanData->clanId == _clanId;
}

void ClanInfoWindow::CheckButtons() {
    auto& player = *_profileController->profileData;
    auto& invitation = player.inviteFriendToClanRequestData;
    bool isInvited = _isInvitation && invitation && invitation->clanId == _clanId;
    bool isOpen = _clanData->joiningType == ClanInfo::JoiningType::Open;
    btnAccept->SetActive(isInvited);
    btnJoin->SetActive(!player.InClan() && !isInvited && isOpen);
    btnLeave->SetActive(CheckIsMyClan());
    btnSettings->SetActive(CheckIsMyClan() && player.IsLeaderCaln());
    btnChangeLeader->SetActive(CheckIsMyClan() && player.IsLeaderCaln());
}

void ClanInfoWindow::SelectSection(int section) {
    membersView->SetPosition({0, 1});
    for (int i = 0; i < clanInfoTopBtn.Count(); ++i) {
        clanInfoTopBtn[i]->SetActive(i != section);
        clanInfoSections[i]->SetActive(i == section);
    }
}

void ClanInfoWindow::OnJoinClick() { Join("joinToClan", New<JoinToClanArgs>(_clanId)); }
void ClanInfoWindow::AcceptJoinToClan() { Join("acceptJoinToClan", New<EmptyArgs>()); }

void ClanInfoWindow::Join(const char* method, Ref<Record> args) {
    if (_clanData->currentMembers >= _clanData->maxMembers)
        return _lineTextInfoStack->Tell("str_clan_max_members_in_clan");
    if (_profileController->profileData->battlePoints < _clanData->necessaryBattlePoints)
        return _lineTextInfoStack->Tell("str_clan_not_enough_battlepoints");
    _server->Ask("profile", method, args,
                 {Answer(_profileController->OnJoinToClanSuccessfully, this, &ClanInfoWindow::Hide),
                  Answer(_profileController->OnJoinToClanUnSuccessfully, this, &ClanInfoWindow::JoinRefused)});
}

// Where the clan has changed meanwhile, its page comes anew.
void ClanInfoWindow::JoinRefused(Ref<JoinToClanUnSuccessfullyArgs> args) {
    using Reason = ClanInfo::JoinToClanUnSuccessfullyType;
    auto tell = [&](const char* textId, bool isThere) {
        _lineTextInfoStack->Tell(textId);
        if (isThere) ShowOnClanInfoScreen(_clanId);
        else Hide();
    };
    switch (args->joinToClanUnSuccessfullyType) {
        case Reason::MaxMembers: return tell("str_clan_max_members_in_clan", true);
        case Reason::NotEnoughBattlePoints: return tell("str_clan_not_enough_battlepoints", true);
        case Reason::ClanIsClosed: return tell("str_clan_is closed_info", true);
        case Reason::ClanRemoved: return tell("str_clan_was_removed", false);
        case Reason::InviteNotExist: return tell("str_clan_invite_not_exist", false);
        default: return;
    }
}

void ClanInfoWindow::OnLeaveClick() {
    _notificationWnd->Show("leave_clan", true, false);
    _notificationWnd->OnButtonLeft.Add(this, &ClanInfoWindow::LeaveClanAccept);
}

// Maybe the leader has removed him while he thought about it. Then the server says nothing more.
void ClanInfoWindow::LeaveClanAccept() {
    if (!CheckIsMyClan()) return;
    _server->Ask("clanUser", "leaveClan", New<LeaveClanArgs>(_clanId, nullptr),
                 {Answer(_profileController->OnLeaveClanSuccessfully),
                  Answer(_profileController->OnRemoveUserFromClanSuccessfully)});
}

// Another member, unless it was the player himself, who has no clan now.
void ClanInfoWindow::HideWithoutClan(const char* news) {
    auto& player = *_profileController->profileData;
    if (!player.InClan()) return Hide();
    Log::Debug("[Clan Info Window] {0}: {1} / {2}", news, player.clan->clanData->name, player.clan->clanData->clanId);
}

void ClanInfoWindow::OnSettingsClick() { _clanSettingsWindow->Show(_clanData); }
void ClanInfoWindow::OnChangeLeader() { _changeClanLeaderWindow->Show(members); }

// Clanmates can be asked to be friends, and removed by the leader. There is nothing else to do about anybody than to
// look at him.
void ClanInfoWindow::OnShowClanMemberInfo(Ref<PlayerUserData> member) {
    auto& player = *_profileController->profileData;
    auto& id = member->userId;
    bool isLeader = player.IsLeaderCaln(), isFriend = _profileController->IsContainsFriend(id);
    auto* row = ownRows.Find([&](auto& one) { return one.playerUserData == member; });
    if (!CheckIsMyClan() || !row || id == player.serverUserId || (isFriend && !isLeader))
        return _playerProfileWindow->Show(member);

    PopupClanBtnWindow::Buttons buttons = {
        {"str_clan_friend_view_profile", [=, this] { _playerProfileWindow->Show(member); }}};
    if (!isFriend) buttons.Add("str_request_invite_friend", [=, this] { AddToFriend(id); });
    if (isLeader) buttons.Add("str_clan_remove_user", [=, this] { RemoveUserFromClan(id); });
    _popupClanBtnWindow->ShowBelow(row->object, buttons);
}

void ClanInfoWindow::AddToFriend(String userId) {
    _server->Deliver("profile", "sendFriendRequest", New<SendFriendRequestArgs>(userId), this,
                     [this] { _lineTextInfoStack->Tell("str_request_invite_friend_send"); }, false);
}

// Much may have changed since the buttons came up.
void ClanInfoWindow::RemoveUserFromClan(String userId) {
    auto refuse = [](const char* cause) {
        Log::Debug("[Clan Info Window] Cannot remove player from clan, cause: {0}", cause);
    };
    auto& player = *_profileController->profileData;
    if (!player.InClan()) return refuse("user has no clan");
    if (!CheckIsMyClan()) return refuse("user is participating in another clan");
    if (!player.clan->membersData.Find([&](auto& member) { return member->userId == player.serverUserId; }))
        return Log::Debug("[Clan Info Window] Clan has no user data of the player");
    if (!player.IsLeaderCaln()) return Log::Debug("ты не лидер клана и не можешь удать пользователей");
    _server->AskQuietly("clanUser", "removeUserFromClan", New<RemoveUserFromClanArgs>(userId), {});
}

}
