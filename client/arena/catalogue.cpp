#include "framework/injection/catalogue.h"
#include "client/arena/game_timer.h"

namespace Kestrova::Client {

CATALOGUE(Arena) {
    SceneObject<GameTimer>();
}

}
