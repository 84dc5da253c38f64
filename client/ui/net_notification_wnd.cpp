#include "client/ui/net_notification_wnd.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/settings/fresh_start.h"

namespace Kestrova::Client {

void NetNotificationWnd::Show(String id, bool isShowButton) {
    nameText->SetNewText("str_" + id + "_name");
    descriptionText->SetNewText("str_" + id + "_desc");
    if (isShowButton) buttonOk->SetActive(true);
    _buttonOkAction = nullptr;  // a notice that is shown already may have had another reason
    WindowBehaviour::Show();
}

void NetNotificationWnd::ShowLogout(const String& reason) {
    Show(reason == "AnotherDevice"     ? "error_another_device"
         : reason == "ServerStopped"   ? "error_server_stopped"
         : reason == "UserRemoved"     ? "error_user_removed"
         : reason == "UserResetted"    ? "error_user_resetted"
         : reason == "ProfileResetted" ? "error_user_resetted"
                                       : "error_host_unreachable", true);
    if (reason == "UserRemoved") SetListener([this] { _freshStart->Begin(); });  // the old key opens nothing any more
}

void NetNotificationWnd::Hide() {
    if (!isShowing) return;
    WindowBehaviour::Hide();
    buttonOk->SetActive(false);
}

// The action may show the next notice with an action of its own.
void NetNotificationWnd::ButtonOkAction() {
    auto action = std::exchange(_buttonOkAction, nullptr);
    if (!action) return _globalController->RestartGame();
    Hide();
    action();
}

}
