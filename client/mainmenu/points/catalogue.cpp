#include "client/mainmenu/points/medal.h"
#include "client/mainmenu/points/points_fly.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(FlyingPoints) {
    SceneObject<PointsFly>();
    Component<Medal>();
}

}
