#pragma once
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "engine/ui/group_fader.h"
#include "framework/core.h"
#include "framework/injection/reference.h"

namespace Kestrova::Common::Data { struct SquadRestoreInfo; }
namespace Vantrel { class TimeClientRpc; }

namespace Kestrova::Client {

struct GetRestoreMatchDataArgs;

// Sets up a match as the server knows it: every match against another player begins like this, and goes on like this
// when the line or the player was away. What stands on the field already takes the server's word for everything.
class RestoreController : public BaseBehaviour {
public:
    CLASS(RestoreController, BaseBehaviour)
    NEEDS(
        (Core*) _core,
        (class AnalyticsController*) _analyticsController,
        (class BattleUser*) _battleUser,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (TimeClientRpc*) _time,
        (Reference<class ArenaLoader>) _arenaLoader,
        (Reference<class ArenaTimer>) _arenaTimer,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class FlagsController>) _flagsController,
        (Reference<class GameplayEnvironmentController>) _gameplayEnvironmentController,
        (Reference<class PanelFogOfWar>) _panelFogOfWar,
        (Reference<class PlayerController>) _playerController,
        (Reference<class PrefabsController>) _prefabsController,
        (Reference<class SquadsController>) _squadsController,
        (Reference<class SuddenDeathController>) _suddenDeathController,
        (Reference<class VictoryPanel>) _victoryPanel)
    FIELDS((Link<GroupFader>) loading)  // lies over the scene until the match stands

    // The server has just said so. Should its next login still name that match, the player comes into the menu.
    inline static bool isMatchGone = false;

    Event<> OnStartMatch;  // also after a lost line
    Event<CardInfo::CardType> OnSetEnemyCardCommander;
    Event<Ref<GetRestoreMatchDataArgs>> OnRestoreBattle;  // a running match is up to date again

    void GetRestoreMatchDataInStart();   // the scene is new, and its loader asks the server
    void GetRestoreMatchDataInBattle();  // the line was lost
    void ShowField();                    // the match stands
    bool IsBehind() const { return _awaited != Awaited::Nothing; }  // until the answer says where everybody is

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    // Which answer is on its way. One that nobody has asked for changes nothing.
    enum class Awaited { Nothing, AtStart, AfterLostLine, AfterPause };

    void GiveUpLater();
    void OnPause(bool isPaused);
    Awaited TakeAnswer();
    void NullGameController();
    void Restore(Ref<GetRestoreMatchDataArgs> match);
    void RestorePoints(const GetRestoreMatchDataArgs& match);
    void RestoreHand(const GetRestoreMatchDataArgs& match);
    void RestoreSquads(const GetRestoreMatchDataArgs& match);
    void RestoreSquad(const SquadRestoreInfo& info);
    void RestoreFlags(const GetRestoreMatchDataArgs& match);
    void RestoreClock(const GetRestoreMatchDataArgs& match);
    void RestoreScore(const GetRestoreMatchDataArgs& match);

    Awaited _awaited = Awaited::Nothing;
    RoutineHandle _patience = 0;
};

}
