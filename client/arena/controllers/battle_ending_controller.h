#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "engine/scenes/template.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class BattleWarningWindow;
class FlagsToMedalsWindow;
class VictoryWarningPanel;
struct GameResultArgs;

// Leads from the end of a match to its result: medals rise from what the player has taken, and then the result comes.
// In the battles of events it also warns when the end is near.
class BattleEndingController : public BaseBehaviour {
public:
    CLASS(BattleEndingController, BaseBehaviour)
    NEEDS(
        (Reference<class ArenaTimer>) _arenaTimer,
        (Reference<class AudioManager>) _audioManager,
        (Reference<class ChestRewardPanel>) _chestRewardPanel,
        (Reference<class FlagsController>) _flagsController,
        (Reference<class PlayerController>) _playerController,
        (Reference<class SquadsController>) _squadsController,
        (Reference<class VictoryPanel>) _victoryPanel)
    FIELDS(
        (Link<BattleWarningWindow>) battleWarningWindow,
        (Link<VictoryWarningPanel>) playerVictoryWarningPanel,
        (Link<VictoryWarningPanel>) enemyVictoryWarningPanel,
        (Link<FlagsToMedalsWindow>) flagsToMedalsWindow,
        (const Template*) flagToMedalPrefab,
        (const Template*) flagToMedalEffect,
        (const Template*) zoomMedalPrefab)
    CALLS(ZoomMedalsFromFlags, ZoomMedalsFromBase)

    void StopWarnings();  // as soon as the result has come
    void CompleteBattle(Ref<GameResultArgs> args);

    // Small medals become large ones, those of a base three each, and these go to their places.
    void ZoomMedalsFromFlags() { Zoom(_medalsFromFlags, 1); }
    void ZoomMedalsFromBase() { Zoom(_medalsFromBase, 3); }
    void MoveMedalsToStartPosition(int totalMedals);

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    using Medals = std::vector<Link<SceneObject>>;
    void TakeMedalsFromBase();
    void TakeMedalsFromFlags();
    SceneObject* PlaceMedal(Vector3 place);
    void Zoom(Medals& medals, int times);

    Medals _medalsFromFlags, _medalsFromBase, _zoomMedals;
};

}
