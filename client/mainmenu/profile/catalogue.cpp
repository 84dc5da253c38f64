#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/profile/metric_fild.h"
#include "client/mainmenu/profile/player_profile_content.h"
#include "client/mainmenu/profile/player_profile_controller.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/shop/panel_shop_special.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(PlayerProfile) {
    SceneObject<PlayerProfileWindow>();
    Component<PlayerProfileContent>();
    Component<PlayerProfileController>();
    Component<MetricFild>();
    Component<MetricFildWithIcon>();
}

}
