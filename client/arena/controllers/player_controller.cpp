#include "client/arena/controllers/player_controller.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

void PlayerController::MoveToMenuScene() { Scenes::Load("main_menu"); }

}
