#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/screen/deck_controller.h"
#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_bonus_element.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/days/daily_quests_controller.h"
#include "client/mainmenu/days/daily_quests_element.h"
#include "client/mainmenu/days/daily_reward_element.h"
#include "client/mainmenu/days/daily_tasks_controller.h"
#include "client/mainmenu/days/daily_tasks_element.h"
#include "client/mainmenu/days/daily_timer.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_click_handler.h"
#include "client/mainmenu/days/daily_tabs_color.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/ui/update_controller.h"
#include "common/content/references_containers.h"
#include "engine/ui/canvas.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Days) {
    SceneObject<DailyController>();
    Component<DailyTabsColor>();
    Component<DailyTimer>();

    SceneObject<DailyBonusController>();
    Component<DailyBonusElement>();

    SceneObject<DailyTasksController>();
    Component<DailyTasksMainElement>();
    Component<DailyTasksElement>();
    Component<DailyRewardElement>();

    SceneObject<DailyQuestsController>();
    Component<DailyQuestsElement>();
}

}
