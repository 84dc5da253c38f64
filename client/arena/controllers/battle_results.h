#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct GameResultArgs;
struct GameResultEventAlpsArgs;
struct GameResultEventDeathTimeArgs;
struct GameResultEventRatesArgs;

// Ends a match when its result comes, each kind in its own way: nobody can play any more, the loser's base falls, and
// the player sees what he has won.
class BattleResults : public BaseBehaviour {
public:
    CLASS(BattleResults, BaseBehaviour)
    static constexpr int order = -100;  // hears of the result before the squads do, which then stand still
    NEEDS(
        (class GlobalController*) _globalController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class ArenaLoader>) _arenaLoader,
        (Reference<class BattleEndingController>) _battleEndingController,
        (Reference<class BattleReports>) _battleReports,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class CameraEffect>) _cameraEffect,
        (Reference<class ChestRewardPanel>) _chestRewardPanel,
        (Reference<class DeathTimeRewardWnd>) _deathTimeRewardWnd,
        (Reference<class EventDeathTimePnl>) _eventDeathTimePnl,
        (Reference<class LockPanel>) _lockPanel,
        (Reference<class PlayerController>) _playerController,
        (Reference<class SquadsController>) _squadsController)
    FIELDS((Link<class WindowBehaviour>) leaveQuestion)  // whether to leave the running match

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnFrame() override;

private:
    void OnPlayerGetReward(Ref<GameResultArgs> args);
    void OnPlayerGetEventDeathTimeReward(Ref<GameResultEventDeathTimeArgs> args);
    void OnPlayerGetEventRates(Ref<GameResultEventRatesArgs> args);
    void OnPlayerGetEventAlps(Ref<GameResultEventAlpsArgs> args);
    void EndEvent(const GameResultArgs& end, int dogTags, String noChestText);

    void CloseHand();
    Routine LockUntilResult();
    void ShowWin(Ref<GameResultArgs> args);
    void ShowFallenBase(GameResults result);
    void ReleaseNavmesh();
};

}
