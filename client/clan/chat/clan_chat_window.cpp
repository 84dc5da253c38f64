#include "client/clan/chat/clan_chat_window.h"
#include "base/log/log.h"
#include "client/clan/chat/clan_choose_request_card.h"
#include "client/clan/info/clan_info_window.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/profile/account.h"
#include "client/ui/menu_timers.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/input/on_screen_keyboard.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Removals aren't heard in OnEnabled: that of the player himself switches the window off before its turn comes.
void ClanChatWindow::OnWake() {
    BuildUp();
    _profileController->OnRemoveUserFromClanSuccessfully.Add(this, &ClanChatWindow::RemoveMember);
    CallRepeatedly("ShowAges", 1, 1);
}

void ClanChatWindow::OnEnabled() {
    auto& profile = *_profileController;
    auto& clan = *_clanUser;
    Hear(clan.OnSendNewPlayerMessage, &ClanChatWindow::ShowNewLines);
    Hear(clan.OnSendNewAchievementMessage, &ClanChatWindow::ShowNewLines);
    Hear(clan.OnSendNewCardRequestingMessage, &ClanChatWindow::AddOwnRequest);
    Hear(clan.OnNotifyUserOnlineInClan, [this](auto args) { SetOnline(args->userId, true); });
    Hear(clan.OnNotifyUserOfflineInClan, [this](auto args) { SetOnline(args->userId, false); });
    Hear(clan.OnJoinToClanSuccessfullyToOtherUsers, &ClanChatWindow::AddMember);
    Hear(clan.OnAppointUserToClanLeaderUnSuccess, &ClanChatWindow::RefuseLeader);
    Hear(profile.OnUpdateClanData, &ClanChatWindow::ShowHeader);
    Hear(profile.OnLeaveClanSuccessfully, &ClanChatWindow::LoseMember);
    Hear(profile.OnChangeClanLeader, &ClanChatWindow::ChangeLeader);
    Hear(profile.OnSendRemoveClanMessage, &ClanChatWindow::ShowLines);
    Hear(profile.OnUpdateCardRequestingMessage, &ClanChatWindow::ShowDonation);
    Hear(profile.OnSetRestoreMainMenuData, [this](auto) {
        Log::Debug("[ClanChatWindow][RestoreMessageHistory]");
        Log::Debug("[ClanChatWindow] {0} lines are already there", _lines.Count());
        PreOpen();
    });
    Hear(timeRequestCardForClan->OnTimerEnd, [this] { SetClanTimerRequestCard(0); });
    if (!_currentClanChat) return;
    PreOpen();
    if (_currentClanChat) _lost.AddRange(std::exchange(_unsent, {}));
}

void ClanChatWindow::ComeNear() { _clanChooseRequestCard->MakeAhead(); }

// Also when the login has brought another clan, or a later state of this one
void ClanChatWindow::PreOpen() {
    ShowLines();
    if (!_currentClanChat) return;
    ShowHeader();
    ShowOnline();
    auto& own = _profileController->profileData->userInClanDynamicData;
    SetClanTimerRequestCard(own ? own->timeRequestCardForClan : 0);
    ScrollToBottom();
}

void ClanChatWindow::ShowHeader() {
    auto& clan = *_profileController->profileData->clan->clanData;
    nameText->text = clan.name;
    badgeIcon->Show(_referencesContainers->iconResourcesCommon->GetBadgeIcon(clan.badgeType));
    scoreText->text = std::to_string(clan.totalBattlePoints);
}

// The player himself always counts as online.
void ClanChatWindow::ShowOnline() {
    auto& player = *_profileController->profileData;
    int online = 0;
    for (auto& member : player.clan->membersData) online += member->isOnline || member->userId == player.serverUserId;
    onlineText->text = Strings::Get("str_clan_friends_online", online, player.clan->membersData.Count());
}

void ClanChatWindow::ScrollToBottom() { scrollView->SetPosition({0, 0}); }

void ClanChatWindow::OnClanInfoClick() {
    _clanInfoWindow->ShowOnClanInfoScreen(_profileController->profileData->clan->clanData->clanId);
}

}
