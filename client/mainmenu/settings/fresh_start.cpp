#include "client/mainmenu/settings/fresh_start.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

void FreshStart::Begin() {
    _profileController->ResetPlayerData();
    _profileController->SaveProfile();
    _triggerSystem->ResetHashState(New<TriggerState>());
    _globalController->RestartGame();
}

}
