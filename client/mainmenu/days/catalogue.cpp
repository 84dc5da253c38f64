#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_bonus_element.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/days/daily_quests_controller.h"
#include "client/mainmenu/days/daily_quests_element.h"
#include "client/mainmenu/days/daily_reward_element.h"
#include "client/mainmenu/days/daily_tasks_controller.h"
#include "client/mainmenu/days/daily_tasks_element.h"
#include "client/mainmenu/days/daily_timer.h"
#include "client/mainmenu/days/daily_tabs_color.h"
#include "client/mainmenu/days/player_daily_quest_btn.h"
#include "engine/ui/canvas.h"
#include "framework/injection/catalogue.h"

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
    SceneObject<PlayerDailyQuestBtn>();
}

}
