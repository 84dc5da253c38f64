// Who comes into the clan, leaves it and leads it. The clan's page follows, if it is open.
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/chat/clan_choose_request_card.h"
#include "client/clan/info/change_clan_leader_window.h"
#include "client/clan/info/clan_info_window.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/membership.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/popups/line_text_info_stack.h"

namespace Kestrova::Client {

void ClanChatWindow::SetOnline(const String& userId, bool isOnline) {
    auto& player = *_profileController->profileData;
    if (!player.InClan()) return;
    if (auto member = player.clan->membersData.Find([&](auto& one) { return one->userId == userId; }))
        member->isOnline = isOnline;
    ShowOnline();
}

bool ClanChatWindow::IsClanPageOpen() { return _clanInfoWindow->isShowing && _clanInfoWindow->CheckIsMyClan(); }

void ClanChatWindow::UpdateClanPage() {
    if (IsClanPageOpen()) OnClanInfoClick();
}

void ClanChatWindow::AddMember(Ref<JoinToClanSuccessfullyToOtherUsersArgs> args) {
    ShowNewLines();
    ShowHeader();
    ShowOnline();
    UpdateClanPage();
    if (IsClanPageOpen() && _changeClanLeaderWindow->isShowing)
        _changeClanLeaderWindow->AddClanMember(args->clanMember->ConvertToData());
}

void ClanChatWindow::LoseMember(Ref<LeaveClanSuccessfullyArgs> args) {
    ShowNewLines();
    if (!_profileController->profileData->InClan()) return;  // it was the player himself
    ShowHeader();
    ShowOnline();
    UpdateClanPage();
    if (IsClanPageOpen() && _changeClanLeaderWindow->isShowing)
        _changeClanLeaderWindow->RemoveClanMember(args->leftClanUserId);
}

void ClanChatWindow::RemoveMember(Ref<RemoveUserFromClanSuccessfullyArgs> args) {
    auto& player = *_profileController->profileData;
    if (args->userId == player.serverUserId) {
        _clanChooseRequestCard->Hide();  // there is nobody to ask any more
        return _lineTextInfoStack->Tell("str_clan_user_you_was_removed_from_clan");
    }
    ShowLines();
    ShowHeader();
    ShowOnline();
    if (player.IsLeaderCaln()) _lineTextInfoStack->Tell("str_clan_user_removed_from_clan");
    UpdateClanPage();
}

void ClanChatWindow::ChangeLeader(Ref<ChangeClanLeaderArgs> args) {
    auto& playerId = _profileController->profileData->serverUserId;
    if (args->oldLeaderUserId == playerId)
        _lineTextInfoStack->Tell("str_clan_leader_was_change");
    if (!IsClanPageOpen()) return;
    _clanInfoWindow->ChangeClanLeader(args->oldLeaderUserId, args->newLeaderUserId);
    if (args->newLeaderUserId == playerId)
        _notificationWnd->Show("clan_you_are_appointed_leader_of_clan", false, false);
}

void ClanChatWindow::RefuseLeader() {
    _lineTextInfoStack->Tell("str_clan_change_clan_leader_error_user_leave_clan");
}

}
