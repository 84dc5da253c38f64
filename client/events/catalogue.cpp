#include "client/arena/ui/death_time_panels.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/global_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/cards/card_looks.h"
#include "client/events/anim_end.h"
#include "client/events/event_alps_menu_controller.h"
#include "client/events/event_card_visualiser.h"
#include "client/events/event_controller.h"
#include "client/events/event_death_time_controller.h"
#include "client/events/event_info_and_click.h"
#include "client/events/event_none_menu_controller.h"
#include "client/events/event_rates_menu_controller.h"
#include "client/events/start_event_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/popups/popup_window.h"
#include "client/mainmenu/progress/lost_reward_wnd.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/panel_shop_special.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/content/references_containers.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Events) {
    SceneObject<EventController>();
    SceneObject<StartEventWindow>();
    Component<AnimEnd>();
    Component<EventAlpsMenuController>();
    Component<EventAlpsStageElement>();
    Component<EventCardVisualiser>();
    Component<EventDeathTimeController>();
    Component<EventNoneMenuController>();
    Component<EventRatesMenuController>();
    Component<EventRatesMenuLeaguePnl>();
    Component<MenuEventRewardPnl>();

    // Of the arenas' events
    Component<EventInfoAndClick>();
    Component<EventInfoAndClickCommon>();
    Component<PlayEvent>();
}

}
