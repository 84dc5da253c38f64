#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/mainmenu/road/battle_points_fly_window.h"
#include "client/mainmenu/road/battle_points_point.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/road/battle_points_reward_wnd.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Road) {
    Singleton<ArenaChests>();
    SceneObject<BattlePointsRewardController>();
    Component<BattlePointsPoint>();
    SceneObject<BattlePointsRewardWnd>();
    SceneObject<BattlePointsDetailsWindow>();
    SceneObject<BattlePointsFlyWindow>();

    // The arenas that the road leads through
    SceneObject<ArenasInfoWindow>();
    Component<ArenaInfoCardView>();
    Component<ArenaInfoView>();
    SceneObject<ArenaRewardWindow>();
}

}
