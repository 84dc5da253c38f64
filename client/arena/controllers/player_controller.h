#pragma once
#include "client/common/audio/audio_manager.h"
#include "common/data/battle.h"
#include "common/data/card_profile.h"
#include "common/data/chest.h"
#include "common/data/clan.h"
#include "framework/injection/reference.h"

namespace Kestrova::Common::Data { struct PlayerNameMode; }

namespace Kestrova::Client {

// The player's side of a battle: his points, what he knows of the other one, and the way of his cards to the server.
class PlayerController : public BaseBehaviour {
public:
    CLASS(PlayerController, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class GameState*) _gameState,
        (class GlobalController*) _globalController,
        (class SocialPlatformsHandler*) _socialPlatformsHandler,
        (class TryGermanDeckParamsList*) _tryGermanDeckParamsList,
        (Reference<class ArenaLoader>) _arenaLoader,
        (Reference<AudioManager>) _audioManager,
        (Reference<class BattleReports>) _battleReports,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class RestoreController>) _restoreController,
        (Reference<class SquadsController>) _squadsController,
        (Reference<class TutorialCardController>) _tutorialCardController)
    CALLS(MoveToMenuScene)

    struct PlayerState { int mobilPoints = 0; } state;
    inline static float tickLength = 0.1f;  // seconds of a tick of the server's
    static constexpr int FirstRefill = 30;  // ticks for a point until the server tells
    String enemyName, enemyClan;
    int enemyBattlePoints = 0;
    int timeToRefill = FirstRefill;  // ticks for a point
    bool isBattle = false;  // cards can be played
    Event<int, int, int> UpdateMobilPoints;  // points, ticks for the next, those that have passed

    Ref<CardProfile> OwnCard(CardInfo::CardType card) const;  // as good as it is in this battle; none if it isn't his
    void ActivateCardAtLane(CardInfo::CardType card, BattleInfo::Lane lane);
    void ActivateCardAtPos(CardInfo::CardType card, Vector3 pos);
    void SendReadyGetRestoreData();
    void SendBeginGame();
    void StartGameWithBot() {}  // a button of the start panel; the server begins by itself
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
    void OnFocus(bool isAppActive);
};

}
