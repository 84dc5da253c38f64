#include "client/arena/controllers/player_controller.h"

namespace Kestrova::Client {

void PlayerController::HearResults() {}

}
