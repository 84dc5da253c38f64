#include "client/common/profile/profile_controller.h"
#include "client/events/event_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Events) {
    SceneObject<EventController>();
}

}
