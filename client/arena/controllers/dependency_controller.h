#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Hands out the battle's services to what is made while it runs, and so can't be injected: squads, their soldiers, cards
// and effects. Whoever makes them passes it on.
class DependencyController : public BaseBehaviour {
public:
    CLASS(DependencyController, BaseBehaviour)
    static constexpr int order = -400;  // others use it as they wake
    NEEDS(
        (class AnalyticsController*) analyticsController,
        (class BattleUser*) battleUser,
        (class CardDataListController*) cardDataListController,
        (class CardRarityController*) cardRarityController,
        (class CardToSquadController*) cardToSquadController,
        (class ClientRpcController*) clientRpcController,
        (class GlobalController*) globalController,
        (class ImprovementGeneralListController*) improvementGeneralListController,
        (class ImprovementSquadListController*) improvementSquadListController,
        (class ImprovementTacticalListController*) improvementTacticalListController,
        (class ProfileController*) profileController,
        (Time*) time,
        (class TriggerSystem*) triggerSystem,
        (Reference<class ArenaLoader>) arenaLoader,
        (Reference<class ArenaTimer>) arenaTimer,
        (Reference<class AudioManager>) audioManager,
        (Reference<class BottomPanelView>) bottomPanelView,
        (Reference<class CameraEffect>) cameraEffect,
        (Reference<class CardController>) cardController,
        (Reference<class GameTimer>) gameTimer,
        (Reference<class InputController>) inputController,
        (Reference<class LockPanel>) lockPanel,
        (Reference<class OrderFlagController>) orderFlagController,
        (Reference<class ParticlesController>) particlesController,
        (Reference<class PlayerController>) playerController,
        (Reference<class PrefabsController>) prefabsController,
        (Reference<class ReferencesContainers>) referencesContainers,
        (Reference<class RestoreController>) restoreController,
        (Reference<class SquadsController>) squadsController,
        (Reference<class TutorialPanel>) tutorialPanel,
        (Reference<class TutorialSquadsController>) tutorialSquadsController)

    void OnWake() override { BuildUp(); }
};

}
