#include "framework/injection/catalogue.h"
#include "client/init/network_controller.h"

namespace Kestrova::Client {

CATALOGUE(Init) {
    SceneObject<NetworkController>();
}

}
