#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/frame/frame.h"

namespace Kestrova::Client {

void MainMenuRestoreController::OnWake() {
    BuildUp();
    Frame::onPause.Add(this, &MainMenuRestoreController::OnPause);
}

void MainMenuRestoreController::OnPause(bool isPause) {
    if (!isPause) SendRestoreMainMenu();
}

void MainMenuRestoreController::SendRestoreMainMenu() {
    _clientRpcController->Send("profile", "restoreMainMenu");
}

}
