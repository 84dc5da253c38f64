#include "client/clan/info/clan_info_window.h"
#include "client/clan/war/clan_war_begun_window.h"
#include "client/clan/war/clan_war_rating_capture_panel.h"
#include "client/clan/war/clan_war_reward_window.h"
#include "client/clan/war/clan_war_state.h"
#include "client/clan/war/clan_war_window.h"
#include "client/clan/war/clan_war_zoom.h"
#include "client/clan/war/clans_info_in_clan_war_panel.h"
#include "client/clan/war/hex_container_panel.h"
#include "client/clan/war/hex_info_reward_panel.h"
#include "client/clan/war/hex_info_window.h"
#include "client/clan/war/hex_item.h"
#include "client/clan/war/hex_rewards.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/crates/reward_panel.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/notification_wnd.h"
#include "common/content/references_containers.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(ClanWar) {
    Singleton<ClanWarState>();
    SceneObject<ClanWarWindow>();
    Component<ClanWarZoom>();
    Component<HexField>();
    Component<HexContainerPanel>();
    Component<HexItem>();
    SceneObject<HexInfoWindow>();
    Component<HexInfoRewardPanel>();
    Component<HexRewards>();

    Component<ClanWarRatingCapturePanel>();
    Component<ClansInfoInClanWarPanel>();
    Component<MemberClanInfoItem>();
    SceneObject<ClanWarRewardWindow>();
    SceneObject<ClanWarBegunWindow>();
}

}
