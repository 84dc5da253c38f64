#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/tutorial/arena_tutorial_steps.h"
#include "client/arena/tutorial/tutorial_ai_controller.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "client/ui/event_system_controller.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;
using enum TutorialTriggersList;

constexpr float FogOfWarLessonDelay = 2;

void ArenaTutorialController::SetBlocks() {
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStart>());
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStep1>());
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStep2>());
}

void ArenaTutorialDirectControlController::SetBlocks() {
    tutorialBlocks.push_back(std::make_unique<ArenaTutorialStart>());
}

void ArenaTutorialController::EventSystemSetActive(bool value) { _eventSystem->SetActive(value); }

bool ArenaTutorialController::IsOver(TutorialTriggersList lesson) const {
    return triggerSystem->IsTriggerDisposed(NameOf(lesson));
}

void ArenaTutorialController::OnCardAtLane() {
    int step = _profileController->playerData->completedStepBattleTutorial;
    auto passes = [this](TriggerBoolParameters lesson) {
        if (triggerSystem->GetBoolValue(lesson) != false) return false;
        triggerSystem->SetBoolParameter(lesson, true);
        return true;
    };
    bool hasPassed = false;
    if (step == -1 && IsOver(tutorial_arena_deploy_second)) hasPassed = passes(is_deploy_second);
    else if (step == -1 && IsOver(tutorial_arena_deploy_first)) {
        hasPassed = passes(is_deploy_first);
        if (hasPassed) _tutorialAIController->Run();
    } else if (step == 0 && IsOver(tutorial_arena_step_1_player_not_active_before_game) &&
               !IsOver(tutorial_arena_flags)) hasPassed = passes(is_deploy_rookie);
    if (hasPassed) _tutorialPanel->Hide(true);
}

// The third battle shows him the fog of war next.
void ArenaTutorialController::OnCommanderCalled() {
    if (_profileController->playerData->completedStepBattleTutorial != 1 || !IsOver(tutorial_arena_commandercard) ||
        triggerSystem->GetBoolValue(is_arena_use_general) != false) return;
    triggerSystem->SetBoolParameter(is_arena_use_general, true);
    if (auto& lesson = _tutorialPanel->currentBuilder) lesson->pause = nullptr;  // the battle doesn't wait for its fade
    _tutorialPanel->Hide(false);
    _analyticsController->SendTutorial(tutorial_arena_commandercard);
    _analyticsController->SendTutorialToProductAnalytics("Tutorial_27_SummonGeneral");
    DoAfterDelay(FogOfWarLessonDelay, [this] {
        if (triggerSystem->GetBoolValue(is_arena_fogofwar_button_start).has_value())
            triggerSystem->SetBoolParameter(is_arena_fogofwar_button_start, true);
    });
}

}
