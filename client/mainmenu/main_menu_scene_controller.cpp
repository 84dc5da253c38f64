#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/quit_wnd.h"
#include "client/ui/waiting_window.h"
#include "client/ui/window_line_controller.h"
#include "engine/input/fingers.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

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

}
