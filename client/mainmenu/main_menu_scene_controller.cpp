#include "client/mainmenu/main_menu_scene_controller.h"
#include "base/log/log.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_tasks_controller.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/menu_friends.h"
#include "client/mainmenu/menu_notices.h"
#include "client/mainmenu/menu_tutorials.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/settings/account_deletion.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "client/offers/menu_offers.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/shop/shop_controller.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/quit_wnd.h"
#include "client/ui/waiting_window.h"
#include "client/ui/window_line_controller.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/objects/life.h"
#include "engine/scenes/find.h"
#include "engine/ui/input_field.h"
#include "framework/rpc/time.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

void MainMenuSceneController::OnWake() {
    BuildUp();
    Frame::onPause.Add(this, &MainMenuSceneController::OnPause);
    mainMenuLock->SetActive(true);
}

// Whatever wants to tell the player something comes in this order. What the server has left out costs only the steps that
// need it.
void MainMenuSceneController::RunStartUp() {
    if (!_profileController->profileData) return;
    const std::function<void()> steps[] = {
        [this] { _accountDeletion->GoOn(); },
        [this] { CheckBattleMarks(); },
        [this] { _tutorials->CheckTutorial(); },
        [this] { DoAfterDelay(0.5f, [this] { mainMenuLock->SetActive(false); }); },
        [this] { _timeClientRpc->GetServerTime(); },
        [this] { _battlePointsRewardController->Init(); },
        [this] { _dailyBonusController->Init(); },
        [this] { _dailyBonusController->SendUpdateDailyBonus(); },
        [this] { _dailyTasksController->SendUpdateDailyTasks(); },
        [this] {
            auto& player = *_profileController->profileData;
            Log::Debug("[MainMenuSceneController] userId {0},  playerName {1}", player.serverUserId, player.name);
        },
        [this] { _notices->CheckRateUs(); },
        [this] { _audioManager->PlayMusicLoop("menu_music"); },
        [this] { _notices->CheckRentedCard(); },
        [this] { _notices->CheckAllChangeUpdate(); },
        [this] { _friends->CheckRewardForInvitingFriend(); },
        [this] { _tutorials->CheckTutorialDirectControl(); },
        [this] { _notices->CheckArenasChallenge(); },
        [this] { _battles->ResetFriendBattle(); },
        [this] { _notices->CheckNewsBanner(); },
        [this] { _notices->UpdateSeasonEndNotification(); },
        [this] { _socialPlatformsHandler->Init(); },
        [this] { _notices->CheckClanWarStatus(); },
        [this] { _offers->CheckOfferBattlePass(-1); },
        [this] { _profileController->CorrectNewEmojiStatus(); }};
    for (auto& step : steps) Life::Guard("A step of the menu's start", *this, step);
}

void MainMenuSceneController::CheckBattleMarks() {
    for (auto& mark : battleTabsMarks)
        if (mark) Life::Guard("Counting", *mark, [&] { mark->CheckMarks(); });
}

void MainMenuSceneController::CheckMailMarks() {
    _pnlPlayerTabs->CheckMarks(0);
    _markList->CheckMarks(int(PanelScreenType::Player));
}

void MainMenuSceneController::OnFrame() {
    if (Fingers::WentDown(WindowEvent::Escape)) GoBack();
}

// Closes the latest window, or else asks whether to leave. In the tutorial it only asks.
// Waiting for the server can't be closed, or he could send his wish twice; only a search for a match ends by it.
void MainMenuSceneController::GoBack() {
    if (_waitingWindow->isShowing) return _searchMatchController->EndCoveredSearch();
    if (_netNotificationWnd->isShowing) return;
    if (std::ranges::any_of(FindAll<InputField>(), &InputField::IsFocused)) return;  // the key ends the player's writing
    if (_globalController->isMainTutorialActive || !_windowLineController->IsActiveShowWindow()) _quitWnd->Show();
    else if (_quitWnd->isShowing) _quitWnd->Close();  // whatever has come since lies below it, still unread
    else _windowLineController->HideCurrentWnd();
}

void MainMenuSceneController::OnPause(bool isPause) {
    Log::Debug("[MainMenuSceneController] OnApplicationPause isPause {0}", isPause);
    if (!isPause && _globalController->IsNetworkAvailable() && _clientRpcController->IsOpened()) UpdateTimers();
    NotifyClanAboutNetworkStatus(!isPause);
}

void MainMenuSceneController::UpdateTimers() {
    _time->OnPingAndServerTime.AddIfMissed(this, &MainMenuSceneController::OnServerTime);
    _timeClientRpc->GetServerTime();
}

void MainMenuSceneController::OnServerTime() {
    _time->OnPingAndServerTime.Remove(this, &MainMenuSceneController::OnServerTime);
    Log::Debug("[OnPingAndServerTime][UpdateTimers]");
    _shopController->UpdateTimers();
}

void MainMenuSceneController::NotifyClanAboutNetworkStatus(bool isOnline) {
    auto& profile = _profileController->profileData;
    if (!profile || !profile->InClan()) return;
    auto& id = _clientRpcController->userId;
    if (isOnline)
        _clientRpcController->Send("clanUser", "NotifyUserOnlineToClanUser", New<NotifyUserOnlineToClanUserArgs>(id));
    else
        _clientRpcController->Send("clanUser", "NotifyUserOfflineToClanUser", New<NotifyUserOfflineToClanUserArgs>(id));
}

}
