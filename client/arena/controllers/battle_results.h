#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ArenaLoader;
class BattleEndingController;
class BattleReports;
class BottomPanelView;
class CameraEffect;
class ChestRewardPanel;
class DeathTimeRewardWnd;
class EventDeathTimePnl;
class GlobalController;
class LockPanel;
class PlayerController;
class Profile;
class ProfileController;
class SquadsController;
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
        (GlobalController*) _globalController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Reference<ArenaLoader>) _arenaLoader,
        (Reference<BattleEndingController>) _battleEndingController,
        (Reference<BattleReports>) _battleReports,
        (Reference<BottomPanelView>) _bottomPanelView,
        (Reference<CameraEffect>) _cameraEffect,
        (Reference<ChestRewardPanel>) _chestRewardPanel,
        (Reference<DeathTimeRewardWnd>) _deathTimeRewardWnd,
        (Reference<EventDeathTimePnl>) _eventDeathTimePnl,
        (Reference<LockPanel>) _lockPanel,
        (Reference<PlayerController>) _playerController,
        (Reference<SquadsController>) _squadsController)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnPlayerGetReward(Ref<GameResultArgs> args);
    void OnPlayerGetEventDeathTimeReward(Ref<GameResultEventDeathTimeArgs> args);
    void OnPlayerGetEventRates(Ref<GameResultEventRatesArgs> args);
    void OnPlayerGetEventAlps(Ref<GameResultEventAlpsArgs> args);
    void EndEvent(const GameResultArgs& end, int dogTags, String noChestText);

    void CloseHand();
    void ShowWin(Ref<GameResultArgs> args);
    void ShowFallenBase(GameResults result);
    void ReleaseNavmesh();
};

}
