#include "client/mainmenu/notices/all_changed_window.h"
#include "client/mainmenu/notices/menu_tutorial_direct_control_window.h"
#include "client/mainmenu/notices/news_banner_window.h"
#include "client/mainmenu/notices/notification_subscriber_window.h"
#include "client/mainmenu/notices/part_sys_runner.h"
#include "client/mainmenu/notices/rate_us_window.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

// What the menu tells by itself
CATALOGUE(Notices) {
    SceneObject<NewsBannerWindow>();
    SceneObject<NotificationSubscriberWindow>();
    SceneObject<MenuTutorialDirectControlWindow>();
    SceneObject<AllChangedWindow>();
    Component<PartSysRunner>();
    SceneObject<RateUsWindow>();
}

}
