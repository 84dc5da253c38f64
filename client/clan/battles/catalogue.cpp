#include "client/clan/battles/clan_battle_tab.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/special/clan_battle_deck_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/popups/guide_window.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/shop/card_crafting_window.h"
#include "client/shop/shop_controller.h"
#include "client/ui/button_color.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_system.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(ClanBattles) {
    SceneObject<ClanBattleTab>();
    Component<MemberClanBattleItem>();
}

}
