#pragma once
#include "client/common/audio/audio_manager.h"
#include "common/data/battle.h"
#include "common/data/chest.h"
#include "common/data/clan.h"
#include "framework/core.h"
#include "framework/injection/reference.h"

namespace Kestrova::Common::Data { struct PlayerNameMode; }

namespace Kestrova::Client {

class ArenaLoader;
class BattleEndingController;
class BattleReports;
class BattleUser;
class BottomPanelView;
class CameraEffect;
class CardInfoPopup;
class ChestRewardPanel;
class ClientRpcController;
class DeathTimeRewardWnd;
class EventDeathTimePnl;
class GameState;
class GlobalController;
class LockPanel;
class Profile;
class ProfileController;
class RestoreController;
class SocialPlatformsHandler;
class SquadsController;
class TutorialCardController;
class UIHandler;
struct GameResultArgs;
struct GameResultEventAlpsArgs;
struct GameResultEventDeathTimeArgs;
struct GameResultEventRatesArgs;

// The player's side of a battle: his points, what he knows of the other one, and the way of his cards to the server.
//
// player_controller.cpp begins the match and plays cards, player_controller_end.cpp ends it.
class PlayerController : public BaseBehaviour {
public:
    CLASS(PlayerController, BaseBehaviour)
    static constexpr int order = -100;  // hears of the result before the squads do, which then stand still
    NEEDS(
        (BattleUser*) _battleUser,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ClientRpcController*) _clientRpcController,
        (GameState*) _gameState,
        (GlobalController*) _globalController,
        (SocialPlatformsHandler*) _socialPlatformsHandler,
        (Core*) _core,
        (UIHandler*) _uiHandler,
        (Reference<ArenaLoader>) _arenaLoader,
        (Reference<AudioManager>) _audioManager,
        (Reference<BattleEndingController>) _battleEndingController,
        (Reference<BattleReports>) _battleReports,
        (Reference<BottomPanelView>) _bottomPanelView,
        (Reference<CameraEffect>) _cameraEffect,
        (Reference<CardInfoPopup>) _cardInfoPopup,
        (Reference<ChestRewardPanel>) _chestRewardPanel,
        (Reference<DeathTimeRewardWnd>) _deathTimeRewardWnd,
        (Reference<EventDeathTimePnl>) _eventDeathTimePnl,
        (Reference<LockPanel>) _lockPanel,
        (Reference<RestoreController>) _restoreController,
        (Reference<SquadsController>) _squadsController,
        (Reference<TutorialCardController>) _tutorialCardController)
    CALLS(MoveToMenuScene)

    struct PlayerState { int mobilPoints = 0; } state;
    inline static float tickLength = 0.1f;  // seconds of a tick of the server's
    String enemyName, enemyClan;
    int enemyBattlePoints = 0;
    int timeToRefill = 0;   // ticks for a point
    bool isBattle = false;  // cards can be played
    Event<int, int, int> UpdateMobilPoints;  // points, ticks for the next, those that have passed

    void ActivateCardAtLane(CardInfo::CardType card, BattleInfo::Lane lane);
    void ActivateCardAtPos(CardInfo::CardType card, Vector3 pos);
    void SendReadyGetRestoreData();
    void SendBeginGame();
    void MoveToMenuScene();

    // By a restored match, too
    void OnSetTickLength(float length) { tickLength = length; }
    void OnSetInitialAndCapMobilPoints(int initial, int cap);
    void OnUpdateMobilPoints(int points, int refill, int tickCurrent, float modifier);
    void OnSetEnemy(String name, Ref<PlayerNameMode> mode, String clan, int battlePoints, ClanInfo::BadgeType badge);

    void OnWake() override;
    void OnBegin() override;
    void OnEnabled() override;

private:
    void PlayBattleMusic();
    void OnFocus();

    // The end
    void HearResults();
    void CloseHand();
    void ShowWin(Ref<GameResultArgs> args);
    void ShowFallenBase(GameResults result);
    void ReleaseNavmesh();
    void OnPlayerGetReward(Ref<GameResultArgs> args);
    void OnPlayerGetEventDeathTimeReward(Ref<GameResultEventDeathTimeArgs> args);
    void OnPlayerGetEventRates(Ref<GameResultEventRatesArgs> args);
    void OnPlayerGetEventAlps(Ref<GameResultEventAlpsArgs> args);
    void ShowEventResult(GameResults result, ChestType chest, int dogTags, int medals, String noChestText);
};

}
