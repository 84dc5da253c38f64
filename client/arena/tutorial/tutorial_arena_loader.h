#pragma once
#include <memory>
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "common/triggers/trigger_keys.h"
#include "framework/injection/reference.h"

namespace Vantrel { class RpcClientFactory; }

namespace Kestrova::Client {

class BattleSimulation;
enum class TutorialTriggersList : int;
struct BattleSetup;

// Lets the first battles run on the device: begins the match, decides its end, and hands out what it brings. It speaks
// to the scene as the server would.
//
// tutorial_arena_loader.cpp has the match, tutorial_prompts.cpp what a player hears who does nothing.
class TutorialArenaLoader : public BaseBehaviour {
public:
    CLASS(TutorialArenaLoader, BaseBehaviour)
    static constexpr int order = -299;  // right after ArenaLoader, so that all others find the match begun
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ArenasList*) _arenasList,
        (class BattleUser*) _battleUser,
        (class CardDataListController*) _cardDataListController,
        (struct FirstBattles*) _firstBattles,
        (class GameState*) _gameState,
        (class GlobalController*) _globalController,
        (class ImprovementGeneralListController*) _improvementGeneralListController,
        (class ImprovementSquadListController*) _improvementSquadListController,
        (class ImprovementTacticalListController*) _improvementTacticalListController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (RpcClientFactory*) _rpcClientFactory,
        (class TriggerSystem*) _triggerSystem,
        (class TutorialParamsController*) _tutorialParamsController,
        (Reference<class BattleReports>) _battleReports,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class CardController>) _cardController,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class PrefabsController>) _prefabsController,
        (Reference<class SquadsController>) _squadsController,
        (Reference<class TutorialPanelFogOfWar>) _tutorialPanelFogOfWar,
        (Reference<class TutorialSquadsController>) _tutorialSquadsController,
        (Reference<class VictoryPanel>) _victoryPanel)

    enum class MatchGameStatus { NotStarted, Playing, Finished };

    int currentStepBattle = 0;  // the one that is played, counted like completedStepBattleTutorial
    std::shared_ptr<BattleSimulation> battle;  // none before the match

    // Ticks for which the player has done nothing
    int tickPlayerNotActiveBeforeGame = 0;  // until his first card
    int tickPlayerNotActiveInGame = 0;

    bool IsPlaying() const { return matchStatus == MatchGameStatus::Playing; }
    bool AwaitsSquad() const;  // the player has played a card, and what it brings is on its way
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
    bool WaitsBeforeGame(int ticks);
    bool WaitsInGame(int ticks);
    void Prompt(TutorialTriggersList lesson, TriggerBoolParameters isPrompted);
    void PromptOnce(TutorialTriggersList lesson, TriggerBoolParameters isPrompted);
    bool IsFalse(TriggerBoolParameters flag) const;
    bool IsOver(TutorialTriggersList lesson) const;

    std::shared_ptr<class OtherMatch> otherMatch;
    int mobPointsNumber = 0;
    bool isShowNotActive = false;  // he was prompted in the middle of this battle
};

}
