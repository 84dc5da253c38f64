#include "client/ui/net_notification_wnd.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Ui) {
    SceneObject<NetNotificationWnd>();
    SceneObject<NotificationWnd>();
    SceneObject<WaitingWindow>();
}

}
