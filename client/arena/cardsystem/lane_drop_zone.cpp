#include "client/arena/cardsystem/lane_drop_zone.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/tutorial/tutorial_ai_controller.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/ui/lock_panel.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

void LaneDropZone::PlayCard(Arena::CardVisualizer* card) {
    if (!card || !card->canBePlayed || !card->IsPaid()) return;
    _playerController->ActivateCardAtLane(card->cardInfo->key, lane);
    card->PlayCard();

    int step = _profileController->playerData->completedStepBattleTutorial;
    if (_globalController->isMainTutorialActive && step == 1 && !_arenaTutorialController->isTutorialFirstSquad) {
        _lockPanel->Lock(true);
        _arenaTutorialController->isTutorialFirstSquad = true;
    }
    PassLesson();
}

// The first battles wait until the player has done what they ask for.
void LaneDropZone::PassLesson() {
    using enum TriggerBoolParameters;
    auto passes = [this](TriggerBoolParameters lesson) {
        if (_triggerSystem->GetBoolValue(lesson) != false) return false;
        _triggerSystem->SetBoolParameter(lesson, true);
        return true;
    };
    int step = _profileController->playerData->completedStepBattleTutorial;
    bool hasPassed = false;
    if (step == -1 && IsLessonOver("tutorial_arena_deploy_second")) hasPassed = passes(is_deploy_second);
    else if (step == -1 && IsLessonOver("tutorial_arena_deploy_first")) {
        hasPassed = passes(is_deploy_first);
        if (hasPassed) _tutorialAIController->Run();
    } else if (step == 0 && IsLessonOver("tutorial_arena_step_1_player_not_active_before_game") &&
               !IsLessonOver("tutorial_arena_flags")) hasPassed = passes(is_deploy_rookie);
    if (hasPassed) ResumeBattle(true);
}

}
