#include "client/mainmenu/marks/mark.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "engine/ui/image.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Tabs) {
    SceneObject<PanelBattleTabs>();
    SceneObject<PanelClanTabs>();
    SceneObject<PanelPlayerTabs>();
    Component<PanelBattleTabsElement>();
    Component<PanelPlayerTabsElement>();
}

}
