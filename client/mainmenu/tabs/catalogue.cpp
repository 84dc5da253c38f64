#include "client/clan/chat/cards_received_window.h"
#include "client/common/global_controller.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/marks/mark.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/ui/image.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Tabs) {
    SceneObject<PanelBattleTabs>();
    SceneObject<PanelClanTabs>();
    SceneObject<PanelPlayerTabs>();
    Component<PanelBattleTabsElement>();
    Component<PanelPlayerTabsElement>();
}

}
