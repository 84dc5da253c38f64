#include "client/mainmenu/progress/level_up_window.h"
#include "client/mainmenu/progress/lost_reward_wnd.h"
#include "client/mainmenu/progress/season_reward_window.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

// What the player has reached
CATALOGUE(Progress) {
    SceneObject<LevelUpWindow>();
    Component<LevelUpMetric>();
    SceneObject<SeasonRewardWindow>();
    SceneObject<LostRewardWnd>();
}

}
