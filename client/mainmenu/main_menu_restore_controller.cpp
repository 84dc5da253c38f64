#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/deck/screen/deck_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/window_behaviour.h"
#include "engine/frame/frame.h"
#include "engine/objects/life.h"
#include "engine/scenes/find.h"

namespace Kestrova::Client {

void MainMenuRestoreController::OnWake() {
    BuildUp();
    Frame::onPause.Add(this, &MainMenuRestoreController::OnPause);
}

void MainMenuRestoreController::OnPause(bool isPause) {
    if (!isPause) SendRestoreMainMenu();
}

void MainMenuRestoreController::ShowNewProfile() {
    auto chooseAgain = _deckController->deckEditor->Remember();
    for (auto& top : displays)
        for (auto* display : top->GetAllBelow<BaseBehaviour>()) {
            if (!display->IsOn()) continue;
            display->SetEnabled(false);
            display->SetEnabled(true);
        }
    Life::Guard("The new profile", *_pager, [this] { _pager->ShowScreenAgain(); });
    for (auto* window : FindAll<WindowBehaviour>())
        if (window->isShowing) Life::Guard("The new profile", *window, [&] { window->ShowWnd(); });
    Life::Guard("The chosen card", *_deckController, chooseAgain);
}

void MainMenuRestoreController::SendRestoreMainMenu() {
    _clientRpcController->Send("profile", "restoreMainMenu");
}

}
