#include "client/deck/metrics/general_passive_effect_metric.h"
#include "client/mainmenu/tutorial/menu_tutorial_block.h"
#include "client/mainmenu/tutorial/menu_tutorial_controller.h"
#include "client/mainmenu/tutorial/menu_tutorial_general_properties.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(MenuTutorial) {
    SceneObject<MenuTutorialController>();
    Component<MenuTutorialBlock>();
    Component<MenuTutorialGeneralProperties>();
}

}
