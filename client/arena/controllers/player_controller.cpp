#include "client/arena/controllers/player_controller.h"
#include "base/log/log.h"
#include "client/arena/battleparts/arena_features.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/game_state.h"
#include "client/arena/tutorial/tutorial_card_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/profile.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using Lane = BattleInfo::Lane;

void PlayerController::OnWake() { BuildUp(); }

void PlayerController::OnEnabled() {
    Hear(_battleUser->OnSetTickLength, &PlayerController::OnSetTickLength);
    Hear(_battleUser->OnSetInitialAndCapMobilPoints, &PlayerController::OnSetInitialAndCapMobilPoints);
    Hear(_battleUser->OnUpdateMobilPoints, &PlayerController::OnUpdateMobilPoints);
    Hear(_battleUser->OnSetEnemy, &PlayerController::OnSetEnemy);
    Hear(_battleUser->OnStartBattle, [this] { isBattle = true; });
    Hear(_profile->OnFinishBattle, [this] { isBattle = false; });
    if (_restoreController) Hear(_restoreController->OnStartMatch, &PlayerController::SendBeginGame);
    Hear(Frame::onFocus, &PlayerController::OnFocus);
}

void PlayerController::OnBegin() {
    auto profile = _profileController->profileData;  // none before the login
    Log::Debug("[PlayerController] userId {0},  playerName {1}", _clientRpcController->userId,
               profile ? profile->name : "");
    PlayBattleMusic();
    _socialPlatformsHandler->Init();
}

void PlayerController::PlayBattleMusic() {
    auto sound = _arenaLoader->EnvironmentSound();
    if (!sound.IsNullOrEmpty()) _audioManager->PlayEnvironmentSound(sound);
    else Log::Debug("[PlayBattleMusic] Environment sound not assigned for arena: " + _arenaLoader->loadArena());
    _audioManager->PlayMusicLoop("battle_music_1");
    // Made when they are first wanted, these would be heard too late.
    for (auto* later : {"battle_music_1_can_win", "battle_music_1_can_lose"}) FindClip(later);
}

void PlayerController::OnSetInitialAndCapMobilPoints(int initial, int) {
    state.mobilPoints = initial;
    UpdateMobilPoints(initial, FirstRefill, 0);
}

void PlayerController::OnUpdateMobilPoints(int points, int refill, int tickCurrent, float) {
    state.mobilPoints = points;
    UpdateMobilPoints(points, refill, tickCurrent);
    if (refill != 0) timeToRefill = refill;
}

void PlayerController::OnSetEnemy(String name, Ref<PlayerNameMode>, String clan, int battlePoints,
                                  ClanInfo::BadgeType) {
    enemyName = name;
    enemyClan = clan;
    enemyBattlePoints = battlePoints;
}

// The cards of a deck that he only tries have levels of their own.
Ref<CardProfile> PlayerController::OwnCard(CardType card) const {
    if (!ArenaLoader::IsTrialDeck()) return _profileController->profileData->cards.Get(card);
    auto& trial = *_tryGermanDeckParamsList->tryGermanDeckParams->tryGermanDeckData;
    return trial.cards["Germany"]->deckData.Get(NameOf(card));
}

// The server's answer shows the squad; the card leaves the hand at once.
void PlayerController::ActivateCardAtLane(CardType card, Lane lane) {
    _bottomPanelView->ResetCardPriceModifier(card);
    auto* features = _arenaLoader ? _arenaLoader->aArenaFeatures.Get() : nullptr;
    if (features && card == CardType::DeployAssaultBoat) features->ShowBoat(lane);
    if (_globalController->isMainTutorialActive)
        _tutorialCardController->ActivateCardAtLane(card, lane);
    else _clientRpcController->Send("battleUser", "activateCardAtLane",
                                    New<ActivateCardAtLaneArgs>(New<CardActivationInfo>(card, lane), ""));
    _battleReports->CardAnalyticsUpdateList(card, lane, {});
}

void PlayerController::ActivateCardAtPos(CardType card, Vector3 pos) {
    _bottomPanelView->ResetCardPriceModifier(card);
    if (_globalController->isMainTutorialActive)
        _tutorialCardController->ActivateCardAtPos(card, pos);
    else _clientRpcController->Send("battleUser", "activateCardAtPos", New<ActivateCardAtPosArgs>(
        New<CardActivationInfoWithPos>(card, Vector2{pos.x, pos.z}, 0), ""));
    _battleReports->CardAnalyticsUpdateList(card, Lane::None, pos);
}

void PlayerController::SendReadyGetRestoreData() {
    _clientRpcController->Send("profile", "readyGetRestoreData", New<ReadyGetRestoreDataArgs>(""));
}

void PlayerController::SendBeginGame() {
    if (!_globalController->isBeginBattle) return;
    auto& profile = *_profileController->profileData;
    if (_profileController->GetStepBattleTutorial() > 1)
        _gameState->InitPlayerState(New<GameState::Player>(WarringGroup::Player, profile.cards, profile.decks,
                                                           profile.name, profile.battlePoints));
    _profileController->SetDragSquadAnalytic(0);
    _profileController->SetUseSquadAnalytic(0);
    _profileController->SetBattleNumber(_profileController->GetBattleNumber() + 1);
    if (_profileController->playerData->typeLastBattle == BattleType::TreasureBattle)
        _profileController->SetTreasureBattleTryCount(_profileController->GetTreasureBattleTryCount() + 1);
    _battleReports->SendMatchStart();
}

void PlayerController::MoveToMenuScene() { Scenes::Load("main_menu"); }

// Who leaves the game with a finger on the screen has let go.
void PlayerController::OnFocus(bool isAppActive) {
    Log::Debug("[PlayerController][OnApplicationFocus] isAppActive: {0}", isAppActive);
    if (!isAppActive) return;
    if (_bottomPanelView->takenCard) _bottomPanelView->UnChooseCard();
    _squadsController->EndOrders();
}

}
