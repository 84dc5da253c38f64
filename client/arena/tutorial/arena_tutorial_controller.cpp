#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/tutorial/arena_tutorial_steps.h"
#include "client/ui/event_system_controller.h"

namespace Kestrova::Client {

void ArenaTutorialController::SetBlocks() {
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStart>());
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStep1>());
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStep2>());
}

void ArenaTutorialDirectControlController::SetBlocks() {
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStart>());
}

void ArenaTutorialController::EventSystemSetActive(bool value) {
    if (_eventSystem) _eventSystem->SetActive(value);
}

}
