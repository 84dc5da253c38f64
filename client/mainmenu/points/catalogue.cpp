#include "client/common/audio/audio_manager.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/points/medal.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/ui/lock_panel.h"
#include "common/lists/exp_for_level_list.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(FlyingPoints) {
    SceneObject<PointsFly>();
    Component<Points>();
    Component<Medal>();
}

}
