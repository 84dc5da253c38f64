#include "client/tutorial/tutorial_controller.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

void TutorialController::OnWake() {
    BuildUp();
    SetBlocks();
}

// What was left half done forces its trigger ready before anybody listens. So all triggers are checked once.
void TutorialController::OnBegin() {
    for (auto& block : tutorialBlocks) block->Init();
    {
        auto together = triggerSystem->PutOffSaving();
        for (auto& block : tutorialBlocks) block->CheckIfFinished();
    }
    CheckTriggers();
    triggerSystem->TriggerReady.Add(this, &TutorialController::CheckTriggers);
}

void TutorialController::CheckTriggers() {
    for (auto& block : tutorialBlocks) block->CheckTriggers();
}

void TutorialController::OnDestroyed() {
    triggerSystem->TriggerReady.Remove(this, &TutorialController::CheckTriggers);
    for (auto& block : tutorialBlocks) block->OnControllerDestroyed();
}

}
