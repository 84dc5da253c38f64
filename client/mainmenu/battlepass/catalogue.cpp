#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/battlepass/battle_pass_infos.h"
#include "client/mainmenu/battlepass/battle_pass_road_ends.h"
#include "client/mainmenu/battlepass/battle_pass_scroll_slot.h"
#include "client/mainmenu/battlepass/battle_pass_started_window.h"
#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "client/mainmenu/chests/get_crate_window.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/ui/notification_wnd.h"
#include "common/content/references_containers.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(BattlePass) {
    SceneObject<BattlePassWindow>();
    Component<BattlePassScrollSlot>();
    Component<BattlePassReward>();
    Component<BattlePassScrollNextLevelSlot>();
    Component<BattlePassScrollSlotTrophy>();
    SceneObject<BattlePassSlotInfoWindow>();
    SceneObject<BattlePassLevel0>();
    SceneObject<BattlePassStartedWindow>();
}

}
