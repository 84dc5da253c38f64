#include "common/tutorial/tutorial_panel.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Tutorial) {
    SceneObject<TutorialPanel>();
}

}
