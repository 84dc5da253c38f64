#include "client/clan/info/change_clan_leader_window.h"
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/server_requests.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "engine/ui/scroll_view.h"

namespace Kestrova::Client {

void ChangeClanLeaderWindow::OnEnabled() {
    Hear(_popupClanBtnWindow->OnHide, [this] { _chosenPlayerUserData = nullptr; });
}

void ChangeClanLeaderWindow::Show(List<Ref<PlayerUserData>> members) {
    WindowBehaviour::Show();
    CheckMembers(members);
    memberListItem->object->GetAbove<ScrollView>()->SetPosition({0, 1});
}

void ChangeClanLeaderWindow::Hide() {
    if (_chosenPlayerUserData) _popupClanBtnWindow->Hide();
    WindowBehaviour::Hide();
}

void ChangeClanLeaderWindow::CheckMembers(List<Ref<PlayerUserData>> members) {
    _members = members.Copy();
    _members.RemoveAll([&](auto& one) { return one->userId == _profileController->profileData->serverUserId; });
    ShowMembers();
}

void ChangeClanLeaderWindow::AddClanMember(Ref<PlayerUserData> member) {
    _members.Add(member);
    ShowMembers();
}

void ChangeClanLeaderWindow::RemoveClanMember(String userId) {
    _members.RemoveAll([&](auto& one) { return one->userId == userId; });
    ShowMembers();
}

void ChangeClanLeaderWindow::ShowMembers() {
    _members.Sort([](auto& a, auto& b) { return a->battlePoints > b->battlePoints; });
    hint->SetActive(!_members.IsEmpty());
    nobody->SetActive(_members.IsEmpty());
    int place = 0;
    auto prepare = [this](MemberListItem& row) {
        row.OnShowClanMemberInfo.Add(this, &ChangeClanLeaderWindow::OnClickOnUser);
    };
    rows.Show(*memberListItem, _members, prepare,
              [&](MemberListItem& row, PlayerUserData& member) { row.Init(&member, ++place, false); });
    if (!_chosenPlayerUserData) return;
    auto chosen = _members.Find([&](auto& one) { return one->userId == _chosenPlayerUserData->userId; });
    _popupClanBtnWindow->Hide();
    if (chosen) OnClickOnUser(chosen);  // the buttons follow him
}

void ChangeClanLeaderWindow::OnClickOnUser(Ref<PlayerUserData> member) {
    auto* row = rows.Find([&](auto& one) { return one.playerUserData == member; });
    if (!row) return Log::Debug("такой панельки друга уже нет");
    _popupClanBtnWindow->ShowBelow(row->object, {
        {"str_clan_friend_view_profile", [=, this] { _playerProfileWindow->Show(member); }},
        {"str_clan_appoint_a_leader", [=, this] { AppointUserToClanLeader(member->userId); }}});
    _chosenPlayerUserData = member;
}

void ChangeClanLeaderWindow::AppointUserToClanLeader(String userId) {
    if (_server->Ask("clanUser", "appointUserToClanLeader", New<AppointUserToClanLeaderArgs>(userId),
                     {Answer(_profileController->OnChangeClanLeader),
                      Answer(_clanUser->OnAppointUserToClanLeaderUnSuccess)}))
        Hide();
}

}
