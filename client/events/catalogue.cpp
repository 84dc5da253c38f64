#include "client/events/event_controller.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Events) {
    SceneObject<EventController>();
}

}
