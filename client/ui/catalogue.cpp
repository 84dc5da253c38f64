#include "framework/injection/catalogue.h"
#include "client/ui/net_notification_wnd.h"

namespace Kestrova::Client {

CATALOGUE(Ui) {
    SceneObject<NetNotificationWnd>();
}

}
