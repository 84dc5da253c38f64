#include "client/arena/controllers/game_timer.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/popups/popup_window.h"
#include "client/mainmenu/profile/metric_fild.h"
#include "client/mainmenu/profile/player_profile_content.h"
#include "client/mainmenu/profile/player_profile_controller.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/panel_shop_special.h"
#include "common/content/references_containers.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(PlayerProfile) {
    SceneObject<PlayerProfileWindow>();
    Component<PlayerProfileContent>();
    Component<PlayerProfileController>();
    Component<MetricFild>();
    Component<MetricFildWithIcon>();
}

}
