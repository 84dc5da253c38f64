#pragma once
#include <memory>
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "common/triggers/trigger_keys.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class AnalyticsController;
class ArenasList;
class BattleReports;
class BattleSimulation;
class BattleUser;
class BottomPanelView;
class CardController;
class CardDataListController;
class GameState;
class GameTimer;
class GlobalController;
class ImprovementGeneralListController;
class ImprovementSquadListController;
class ImprovementTacticalListController;
class LockPanel;
class PrefabsController;
class Profile;
class ProfileController;
class SquadsController;
class TriggerSystem;
class TutorialPanelFogOfWar;
class TutorialParamsController;
class TutorialSquadsController;
class VictoryPanel;
enum class TutorialTriggersList : int;
struct BattleSetup;
struct GameResultArgs;

// Lets the first battles run on the device: begins the match, decides its end, and hands out what it brings. It speaks
// to the scene as the server would.
//
// tutorial_arena_loader.cpp has the match, tutorial_prompts.cpp what a player hears who does nothing.
class TutorialArenaLoader : public BaseBehaviour {
public:
    CLASS(TutorialArenaLoader, BaseBehaviour)
    static constexpr int order = -299;  // right after ArenaLoader, so that all others find the match begun
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ArenasList*) _arenasList,
        (BattleUser*) _battleUser,
        (CardDataListController*) _cardDataListController,
        (GameState*) _gameState,
        (GlobalController*) _globalController,
        (ImprovementGeneralListController*) _improvementGeneralListController,
        (ImprovementSquadListController*) _improvementSquadListController,
        (ImprovementTacticalListController*) _improvementTacticalListController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (TriggerSystem*) _triggerSystem,
        (TutorialParamsController*) _tutorialParamsController,
        (Reference<BattleReports>) _battleReports,
        (Reference<BottomPanelView>) _bottomPanelView,
        (Reference<CardController>) _cardController,
        (Reference<GameTimer>) _gameTimer,
        (Reference<LockPanel>) _lockPanel,
        (Reference<PrefabsController>) _prefabsController,
        (Reference<SquadsController>) _squadsController,
        (Reference<TutorialPanelFogOfWar>) _tutorialPanelFogOfWar,
        (Reference<TutorialSquadsController>) _tutorialSquadsController,
        (Reference<VictoryPanel>) _victoryPanel)

    enum class MatchGameStatus { NotStarted, Playing, Finished };

    int currentStepBattle = 0;  // the one that is played, counted like completedStepBattleTutorial
    std::shared_ptr<BattleSimulation> battle;  // none before the match

    // Ticks for which the player has done nothing
    int tickPlayerNotActiveBeforeGame = 0;  // until his first card
    int tickPlayerNotActiveInGame = 0;

    bool IsPlaying() const { return matchStatus == MatchGameStatus::Playing; }
    void ReceivingRewardsForPlayers(GameResults result, GameResultsType type);  // ends the match
    void ForceCallOnTick() { OnTickArenaLoader(); }  // for whoever has destroyed a base without a fight
    void HideFogOfWar();          // of the player
    void RestoreFogOfWarPanel();  // brings the fog, and its button

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override;
    void OnDestroyed() override;

protected:
    virtual void StartMatch();
    virtual void InitTriggerSystem();  // tells the guide which battle this is
    virtual void OnTickArenaLoader();
    virtual void GameFinished(GameResults result, GameResultsType type);
    bool CheckDestroyBase();  // whether that has ended the match

    MatchGameStatus matchStatus = MatchGameStatus::NotStarted;

private:
    BattleSetup Setup() const;
    void AddPlayers();
    void AddBase(WarringGroup side);
    void SetFlags(std::initializer_list<TriggerBoolParameters> flags, bool value);
    void OnTick();

    // A player who does nothing
    void CheckIdlePlayer();
    bool AwaitsSquad() const;
    bool WaitsBeforeGame(int ticks);
    bool WaitsInGame(int ticks);
    void Prompt(TutorialTriggersList lesson, TriggerBoolParameters isPrompted);
    void PromptOnce(TutorialTriggersList lesson, TriggerBoolParameters isPrompted);
    bool IsFalse(TriggerBoolParameters flag) const;
    bool IsOver(TutorialTriggersList lesson) const;

    int mobPointsNumber = 0;
    bool isShowNotActive = false;  // he was prompted in the middle of this battle
};

}
