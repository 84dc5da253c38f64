#include "client/common/global_controller.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/mainmenu/road/battle_points_fly_window.h"
#include "client/mainmenu/road/battle_points_point.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/road/battle_points_reward_wnd.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/try_german_deck_window.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/content/references_containers.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Road) {
    SceneObject<BattlePointsRewardController>();
    Component<BattlePointsPoint>();
    SceneObject<BattlePointsRewardWnd>();
    SceneObject<BattlePointsDetailsWindow>();
    SceneObject<BattlePointsFlyWindow>();

    // The arenas that the road leads through
    SceneObject<ArenasInfoWindow>();
    Component<ArenaInfoView>();
    SceneObject<ArenaRewardWindow>();
}

}
