#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "client/deck/special/treasure_deck_window.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/popups/guide_window.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/treasures/treasure_item.h"
#include "client/mainmenu/treasures/treasure_tab.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/ui/button_color.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_system.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Treasures) {
    SceneObject<TreasureTab>();
    Component<TreasureItem>();
    Component<PanelTreasureInfoIcon>();
}

}
