#pragma once
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "engine/ui/group_fader.h"
#include "framework/core.h"
#include "framework/injection/reference.h"

namespace Kestrova::Common::Data { struct SquadRestoreInfo; }

namespace Kestrova::Client {

class AnalyticsController;
class ArenaLoader;
class ArenaTimer;
class BattleUser;
class BottomPanelView;
class FlagsController;
class GameplayEnvironmentController;
class GlobalController;
class PanelFogOfWar;
class PlayerController;
class PrefabsController;
class ProfileController;
class SquadsController;
class SuddenDeathController;
class VictoryPanel;
struct GetRestoreMatchDataArgs;

// Sets up a match as the server knows it: every match against another player begins like this, and goes on like this
// when the line or the player was away. What stands on the field already takes the server's word for everything.
class RestoreController : public BaseBehaviour {
public:
    CLASS(RestoreController, BaseBehaviour)
    NEEDS(
        (Core*) _core,
        (AnalyticsController*) _analyticsController,
        (BattleUser*) _battleUser,
        (GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (Reference<ArenaLoader>) _arenaLoader,
        (Reference<ArenaTimer>) _arenaTimer,
        (Reference<BottomPanelView>) _bottomPanelView,
        (Reference<FlagsController>) _flagsController,
        (Reference<GameplayEnvironmentController>) _gameplayEnvironmentController,
        (Reference<PanelFogOfWar>) _panelFogOfWar,
        (Reference<PlayerController>) _playerController,
        (Reference<PrefabsController>) _prefabsController,
        (Reference<SquadsController>) _squadsController,
        (Reference<SuddenDeathController>) _suddenDeathController,
        (Reference<VictoryPanel>) _victoryPanel)
    FIELDS((Link<GroupFader>) loading)  // lies over the scene until the match stands

    Event<> OnStartMatch;  // also after a lost line
    Event<CardInfo::CardType> OnSetEnemyCardCommander;
    Event<Ref<GetRestoreMatchDataArgs>> OnRestoreBattle;  // a running match is up to date again

    void GetRestoreMatchDataInStart();   // the scene is new, and its loader asks the server
    void GetRestoreMatchDataInBattle();  // the line was lost

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnPause(bool isPaused);
    void NullGameController();
    void Restore(Ref<GetRestoreMatchDataArgs> match);
    void RestorePoints(const GetRestoreMatchDataArgs& match);
    void RestoreHand(const GetRestoreMatchDataArgs& match);
    void RestoreSquads(const GetRestoreMatchDataArgs& match);
    void RestoreSquad(const SquadRestoreInfo& info);
    void RestoreFlags(const GetRestoreMatchDataArgs& match);
    void RestoreClock(const GetRestoreMatchDataArgs& match);
    void RestoreScore(const GetRestoreMatchDataArgs& match);

    bool _isAwaited = false;           // an answer that nobody has asked for changes nothing
    bool _isRestoredInStart = false;   // the match is still to begin
    bool _isReturn = false;            // the player was away, but the line held
};

}
