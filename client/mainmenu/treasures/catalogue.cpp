#include "client/mainmenu/treasures/treasure_item.h"
#include "client/mainmenu/treasures/treasure_tab.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Treasures) {
    SceneObject<TreasureTab>();
    Component<TreasureItem>();
    Component<PanelTreasureInfoIcon>();
}

}
