#include "client/arena/ui/death_time_panels.h"
#include "client/events/anim_end.h"
#include "client/events/event_alps_menu_controller.h"
#include "client/events/event_card_visualiser.h"
#include "client/events/event_controller.h"
#include "client/events/event_death_time_controller.h"
#include "client/events/event_info_and_click.h"
#include "client/events/event_none_menu_controller.h"
#include "client/events/event_rates_menu_controller.h"
#include "client/events/start_event_window.h"
#include "client/shop/panel_shop_special.h"
#include "framework/injection/catalogue.h"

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
