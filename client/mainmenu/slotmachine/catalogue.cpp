#include "client/ads/ads_controller.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/marks/mark.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/slotmachine/card_slot_machine_panel.h"
#include "client/mainmenu/slotmachine/card_slot_machine_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/ui/notification_wnd.h"
#include "common/lists/shop_list.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(SlotMachine) {
    SceneObject<CardSlotMachinePanel>();
    SceneObject<CardSlotMachineWindow>();
}

}
