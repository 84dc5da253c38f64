#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/deck/cards/deck_editor.h"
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
    std::vector<std::function<void()>> choices;  // of cards, which each deck lets go of while it fills itself
    for (auto* editor : FindAll<DeckEditor>()) choices.push_back(editor->Remember());
    for (auto& top : displays)
        for (auto* display : top->GetAllBelow<BaseBehaviour>()) {
            if (!display->IsOn()) continue;
            display->SetEnabled(false);
            display->SetEnabled(true);
        }
    Life::Guard("The new profile", *_pager, [this] { _pager->ShowScreenAgain(); });
    for (auto* window : FindAll<WindowBehaviour>())
        if (window->isShowing) Life::Guard("The new profile", *window, [&] { window->ShowWnd(); });
    for (auto& chooseAgain : choices) Life::Guard("The chosen card", chooseAgain);
}

void MainMenuRestoreController::SendRestoreMainMenu() {
    _clientRpcController->Send("profile", "restoreMainMenu");
}

}
