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
#include "client/mainmenu/crates/reward_panel.h"
#include "client/ui/menu_timers.h"
#include "framework/injection/catalogue.h"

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
