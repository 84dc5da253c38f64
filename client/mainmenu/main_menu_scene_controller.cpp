#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/shop/shop_controller.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/quit_wnd.h"
#include "client/ui/waiting_window.h"
#include "client/ui/window_line_controller.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "framework/rpc/time.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

void MainMenuSceneController::OnWake() {
    BuildUp();
    Frame::onPause.Add(this, &MainMenuSceneController::OnPause);
}

void MainMenuSceneController::RunStartUp() {
    _timeClientRpc->GetServerTime();
    _audioManager->PlayMusicLoop("menu_music");
}

void MainMenuSceneController::OnFrame() {
    if (Fingers::WentDown(WindowEvent::Escape)) GoBack();
}

// Closes the latest window, or else asks whether to leave. What waits for the server can't be closed.
void MainMenuSceneController::GoBack() {
    if (_waitingWindow->isShowing || _netNotificationWnd->isShowing) return;
    if (_windowLineController->IsActiveShowWindow() && !_globalController->isMainTutorialActive)
        _windowLineController->HideCurrentWnd();
    else _quitWnd->Show();
}

void MainMenuSceneController::OnPause(bool isPause) {
    if (!isPause && _globalController->IsNetworkAvailable() && _clientRpcController->IsOpened()) UpdateTimers();
    NotifyClanAboutNetworkStatus(!isPause);
}

void MainMenuSceneController::UpdateTimers() {
    _time->OnPingAndServerTime.AddOnce(this, &MainMenuSceneController::OnServerTime);
    _timeClientRpc->GetServerTime();
}

void MainMenuSceneController::OnServerTime() {
    _time->OnPingAndServerTime.Remove(this, &MainMenuSceneController::OnServerTime);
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
