#include "client/mainmenu/battlepass/battle_pass_infos.h"
#include "client/mainmenu/battlepass/battle_pass_road_ends.h"
#include "client/mainmenu/battlepass/battle_pass_scroll_slot.h"
#include "client/mainmenu/battlepass/battle_pass_started_window.h"
#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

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
