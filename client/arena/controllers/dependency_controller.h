#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class AnalyticsController;
class ArenaLoader;
class ArenaTimer;
class AudioManager;
class BattleUser;
class BottomPanelView;
class CameraEffect;
class CardController;
class CardDataListController;
class CardRarityController;
class CardToSquadController;
class ClientRpcController;
class GameTimer;
class GlobalController;
class ImprovementGeneralListController;
class ImprovementSquadListController;
class ImprovementTacticalListController;
class InputController;
class LockPanel;
class OrderFlagController;
class ParticlesController;
class PlayerController;
class PrefabsController;
class ProfileController;
class ReferencesContainers;
class RestoreController;
class SquadsController;
class TriggerSystem;
class TutorialPanel;
class TutorialSquadsController;

// Hands out the battle's services to what is made while it runs, and so can't be injected: squads, their soldiers, cards
// and effects. Whoever makes them passes it on.
class DependencyController : public BaseBehaviour {
public:
    CLASS(DependencyController, BaseBehaviour)
    static constexpr int order = -400;  // others use it as they wake
    NEEDS(
        (AnalyticsController*) analyticsController,
        (BattleUser*) battleUser,
        (CardDataListController*) cardDataListController,
        (CardRarityController*) cardRarityController,
        (CardToSquadController*) cardToSquadController,
        (ClientRpcController*) clientRpcController,
        (GlobalController*) globalController,
        (ImprovementGeneralListController*) improvementGeneralListController,
        (ImprovementSquadListController*) improvementSquadListController,
        (ImprovementTacticalListController*) improvementTacticalListController,
        (ProfileController*) profileController,
        (Time*) time,
        (TriggerSystem*) triggerSystem,
        (Reference<ArenaLoader>) arenaLoader,
        (Reference<ArenaTimer>) arenaTimer,
        (Reference<AudioManager>) audioManager,
        (Reference<BottomPanelView>) bottomPanelView,
        (Reference<CameraEffect>) cameraEffect,
        (Reference<CardController>) cardController,
        (Reference<GameTimer>) gameTimer,
        (Reference<InputController>) inputController,
        (Reference<LockPanel>) lockPanel,
        (Reference<OrderFlagController>) orderFlagController,
        (Reference<ParticlesController>) particlesController,
        (Reference<PlayerController>) playerController,
        (Reference<PrefabsController>) prefabsController,
        (Reference<ReferencesContainers>) referencesContainers,
        (Reference<RestoreController>) restoreController,
        (Reference<SquadsController>) squadsController,
        (Reference<TutorialPanel>) tutorialPanel,
        (Reference<TutorialSquadsController>) tutorialSquadsController)

    void OnWake() override { BuildUp(); }
};

}
