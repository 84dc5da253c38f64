#include "client/mainmenu/settings/fresh_start.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

void FreshStart::Begin() {
    _profileController->ResetPlayerData();
    _profileController->SaveProfile();
    TriggersDB triggers;
    triggers.Load();
    auto state = New<TriggerState>();
    _triggerSystem->InitTriggerStateFromDB(*state, triggers);
    _triggerSystem->ResetHashState(state);
    _globalController->RestartGame();
}

}
