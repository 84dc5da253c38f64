#include "client/mainmenu/marks/mark.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/image.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Tabs) {
    SceneObject<PanelBattleTabs>();
    SceneObject<PanelPlayerTabs>();
    Component<PanelBattleTabsElement>();
    Component<PanelPlayerTabsElement>();
}

}
