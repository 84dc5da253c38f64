#include "client/ads/ads_controller.h"
#include "client/clan/buildings/build_action_button.h"
#include "client/clan/buildings/build_donation_window.h"
#include "client/clan/buildings/clan_build_info_window.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/content/references_containers.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(ClanBuildings) {
    Component<BuildDonationWindow>();
    Component<BuildActionButton>();
    Component<BuildDonationIconElement>();
    Component<BuildDonationListElement>();
    SceneObject<ClanBuildInfoWindow>();
    Component<ClanBuildInfoRewardElement>();
}

}
