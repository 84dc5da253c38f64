#include "client/common/analytics/analytics_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/upgrade_window.h"
#include "client/events/event_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/progress/level_up_window.h"
#include "client/mainmenu/progress/lost_reward_wnd.h"
#include "client/mainmenu/progress/season_reward_window.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/lock_panel.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

// What the player has reached
CATALOGUE(Progress) {
    SceneObject<LevelUpWindow>();
    Component<LevelUpMetric>();
    SceneObject<SeasonRewardWindow>();
    SceneObject<LostRewardWnd>();
}

}
