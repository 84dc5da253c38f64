#include "client/mainmenu/raids/raid_item.h"
#include "client/mainmenu/raids/raid_tab.h"
#include "client/mainmenu/treasures/treasure_item.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Raids) {
    SceneObject<RaidTab>();
    Component<RaidItem>();
}

}
