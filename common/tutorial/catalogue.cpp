#include "common/tutorial/menu_tutorial_direct_control_properties.h"
#include "common/tutorial/tutorial_panel.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Tutorial) {
    SceneObject<TutorialPanel>();
    Component<MenuTutorialDirectControlProperties>();
}

}
