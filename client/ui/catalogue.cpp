#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "client/mainmenu/panel_clan_tabs.h"
#include "client/ui/horizontal_scroll_snap.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Ui) {
    SceneObject<HorizontalScrollSnap>();
    SceneObject<NetNotificationWnd>();
    SceneObject<NotificationWnd>();
    SceneObject<WaitingWindow>();
}

}
