// What a player hears in the first battles who does nothing for a while.
#include "client/arena/controllers/card_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/tutorial/tutorial_squads_controller.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;
using enum TutorialTriggersList;

constexpr int FullPoints = 10;  // whoever has that many could do something with them

bool TutorialArenaLoader::IsFalse(TriggerBoolParameters flag) const {
    return _triggerSystem->GetBoolValue(flag) == false;
}
bool TutorialArenaLoader::IsOver(TutorialTriggersList lesson) const {
    return _triggerSystem->IsTriggerDisposed(NameOf(lesson));
}

bool TutorialArenaLoader::AwaitsSquad() const {
    return IsPlaying() && !battle->state.GetPlayer(WarringGroup::Player)->deploy.IsEmpty();
}

// Both tell whether the player has waited for so many ticks. Once he was told what to do, he must first do something.
// His squad may begin a lesson of its own, so nobody is prompted while one is on its way.
bool TutorialArenaLoader::WaitsBeforeGame(int ticks) {
    ++tickPlayerNotActiveBeforeGame;
    if (_cardController->isDrag) {
        tickPlayerNotActiveBeforeGame = 0;
        _triggerSystem->SetBoolParameter(is_check_wait_message, false);
    }
    return tickPlayerNotActiveBeforeGame >= ticks && IsFalse(is_check_wait_message) && !AwaitsSquad();
}

bool TutorialArenaLoader::WaitsInGame(int ticks) {
    bool isFirstBattle = currentStepBattle == -1;
    if (isFirstBattle) ++tickPlayerNotActiveInGame;
    if (_cardController->isDrag || _tutorialSquadsController->isSquadControl) {
        tickPlayerNotActiveInGame = 0;
        _triggerSystem->SetBoolParameter(is_check_wait_message_in_game, false);
    }
    if (!isFirstBattle && mobPointsNumber == FullPoints) ++tickPlayerNotActiveInGame;
    return tickPlayerNotActiveInGame >= ticks && IsFalse(is_check_wait_message_in_game) && !AwaitsSquad();
}

// The lesson that answers stops the player's input, and lets it go on.
void TutorialArenaLoader::Prompt(TutorialTriggersList lesson, TriggerBoolParameters isPrompted) {
    _triggerSystem->ForceTriggerReady(NameOf(lesson));
    _triggerSystem->SetBoolParameter(isPrompted, true);
}

void TutorialArenaLoader::PromptOnce(TutorialTriggersList lesson, TriggerBoolParameters isPrompted) {
    _triggerSystem->SetBoolParameter(is_check_wait_message_in_game, true);
    Prompt(lesson, isPrompted);
    isShowNotActive = true;
}

void TutorialArenaLoader::CheckIdlePlayer() {
    if (currentStepBattle == -1) {
        if (!IsFalse(is_deploy_first) && WaitsInGame(60) && IsFalse(is_deploy_second))
            PromptOnce(tutorial_arena_deploy_second, is_player_not_active);
    } else if (currentStepBattle == 0) {
        if (IsOver(tutorial_arena_mobpanel) && WaitsBeforeGame(30) && IsFalse(is_deploy_rookie)) {
            _triggerSystem->SetBoolParameter(is_check_wait_message, true);
            if (IsFalse(is_player_not_active_1))
                Prompt(tutorial_arena_step_1_player_not_active_before_game, is_player_not_active_1);
        }
        if (IsOver(tutorial_arena_flags) && WaitsInGame(50) && !isShowNotActive)
            PromptOnce(tutorial_arena_step_1_player_not_active_in_game, is_player_not_active_in_game);
    } else if (currentStepBattle == 1) {
        if (!IsOver(tutorial_arena_commandercard) && WaitsBeforeGame(40)) {
            _triggerSystem->SetBoolParameter(is_check_wait_message, true);
            Prompt(tutorial_arena_step_2_player_not_active_before_game, is_player_not_active_2);
        }
        if (IsOver(tutorial_arena_fogofwar_button) && WaitsInGame(80) && !isShowNotActive)
            PromptOnce(tutorial_arena_step_2_player_not_active_in_game, is_player_not_active_in_game_2);
    }
}

}
