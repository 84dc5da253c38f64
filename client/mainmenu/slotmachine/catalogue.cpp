#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/marks/mark.h"
#include "client/mainmenu/slotmachine/card_slot_machine_panel.h"
#include "client/mainmenu/slotmachine/card_slot_machine_window.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(SlotMachine) {
    SceneObject<CardSlotMachinePanel>();
    SceneObject<CardSlotMachineWindow>();
}

}
