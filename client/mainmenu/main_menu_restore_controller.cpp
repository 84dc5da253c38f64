#include "client/mainmenu/main_menu_restore_controller.h"
#include "base/values/calendar.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/window_behaviour.h"
#include "engine/frame/frame.h"
#include "engine/objects/life.h"
#include "engine/scenes/find.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void MainMenuRestoreController::OnWake() {
    BuildUp();
    Frame::onPause.Add(this, &MainMenuRestoreController::OnPause);
}

void MainMenuRestoreController::OnPause(bool isPause) {
    if (!isPause) SendRestoreMainMenu();
}

// What the shop has on one day of the week comes and goes at midnight.
Routine MainMenuRestoreController::FollowDays() {
    for (;;) {
        auto midnight = Calendar::StartOfDay(_time->ServerNow()) + Calendar::Day;
        co_await Until([=, this] { return _time->ServerNow() >= midnight; });
        SendRestoreMainMenu();
    }
}

void MainMenuRestoreController::ShowNewProfile() {
    for (auto& top : displays)
        for (auto* display : top->GetAllBelow<BaseBehaviour>()) {
            if (!display->IsOn()) continue;
            display->SetEnabled(false);
            display->SetEnabled(true);
        }
    Life::Guard("The new profile", *_pager, [this] { _pager->ShowScreenAgain(); });
    for (auto* window : FindAll<WindowBehaviour>())
        if (window->isShowing) Life::Guard("The new profile", *window, [&] { window->ShowWnd(); });
}

void MainMenuRestoreController::SendRestoreMainMenu() {
    _clientRpcController->Send("profile", "restoreMainMenu");
}

}
