#include "client/cheater/cheater_battle.h"
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_combatant.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/cheater/cheater.h"
#include "client/common/audio/audio_manager.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/tutorial/tutorial_object_on_click.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/ui/game_timer.h"
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void CheaterBattle::OnEnabled() {
    enemy->text = ArenaLoader::isWithBot ? "Enemy: is Bot" : "Enemy: is Real gamer";
    pause->interactable = !_isPaused;
    start->interactable = _isPaused;
}

void CheaterBattle::OnDestroyed() {
    if (_isPaused) Clock::SetScale(_timeScale);
}

void CheaterBattle::GamePlayPause() {
    _gameTimer->PauseTimer();
    _timeScale = Clock::Scale();
    _isPaused = true;
    Clock::SetScale(0);
    _clientRpcController->Send("cheater", "cheaterGamePlayPause");
    _cheater->ClosePanel();
}

void CheaterBattle::GamePlayStart() {
    Clock::SetScale(_timeScale);
    _isPaused = false;
    _gameTimer->StartTimer();
    _clientRpcController->Send("cheater", "cheaterGamePlayStart");
    _cheater->ClosePanel();
}

void CheaterBattle::EndTutorialBattle(WarringGroup loser) {
    if (!_tutorialArenaLoader || !_tutorialArenaLoader->battle)
        return Log::Warning("[Cheater] Its not tutorial scene");
    _tutorialPanel->Hide(true);
    if (_tutorialObjectOnClick) _tutorialObjectOnClick->Active(false);
    for (auto* squad : _tutorialArenaLoader->battle->squads.baseSquads)
        if (squad->playerType == loser)
            for (auto* combatant : squad->GetAliveCombatants()) combatant->TakeDamage(100000);
    _tutorialArenaLoader->ForceCallOnTick();
    _cheater->ClosePanel();
}

void CheaterBattle::Play(const char* button, const char* music) {
    Log::Debug("[Cheater][{0}]", button);
    _audioManager->PlayMusicOnMarker(music, 3.75f, true);
}

}
