#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Engine {
class Button;
class Text;
}

namespace Kestrova::Client {

// Stops a battle, ends the first ones, and plays their music.
class CheaterBattle : public BaseBehaviour {
public:
    CLASS(CheaterBattle, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (Reference<class AudioManager>) _audioManager,
        (Reference<class Cheater>) _cheater,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class TutorialArenaLoader>) _tutorialArenaLoader,
        (Reference<class TutorialObjectOnClick>) _tutorialObjectOnClick,
        (Reference<class TutorialPanel>) _tutorialPanel)
    FIELDS((Link<Text>) enemy, (Link<Button>) pause, (Link<Button>) start)
    CALLS(GamePlayPause, GamePlayStart, SkipTutorialBattle, LoseTutorialBattle, PlayCanWinMusic, PlayCanLoseMusic,
          PlayMainMusic)

    void GamePlayPause();
    void GamePlayStart();
    void SkipTutorialBattle() { EndTutorialBattle(WarringGroup::Enemy); }
    void LoseTutorialBattle() { EndTutorialBattle(WarringGroup::Player); }
    void PlayCanWinMusic() { Play("PlayCanWinMusic", "battle_music_1_can_win"); }
    void PlayCanLoseMusic() { Play("PlayCanLoseMusic", "battle_music_1_can_lose"); }
    void PlayMainMusic() { Play("PlayMainMusic", "battle_music_1"); }

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnDestroyed() override;  // a battle that is left while it pauses doesn't freeze the menu

private:
    void EndTutorialBattle(WarringGroup loser);
    void Play(const char* button, const char* music);

    float _timeScale = 1;  // from before the pause
    bool _isPaused = false;
};

}
