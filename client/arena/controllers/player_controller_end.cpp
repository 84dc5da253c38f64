#include "base/log/log.h"
#include "client/arena/battleparts/camera_effect.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/battle_ending_controller.h"
#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/arena/ui/chest_reward_panel.h"
#include "client/arena/ui/death_time_panels.h"
#include "client/arena/ui/ui_handler.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/recast_lib.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/lock_panel.h"
#include "common/strings.h"
#include "engine/outside/haptics.h"

// The end of a match, by its kind.

namespace Kestrova::Client {

constexpr float SecondsUntilResult = 3;
constexpr int TimeOfTheClock = BattleReports::TimeOfTheClock;

void PlayerController::HearResults() {
    Hear(_profile->OnGameResult, &PlayerController::OnPlayerGetReward);
    Hear(_profile->OnGameResultEventDeathTime, &PlayerController::OnPlayerGetEventDeathTimeReward);
    Hear(_profile->OnGameResultEventRates, &PlayerController::OnPlayerGetEventRates);
    Hear(_profile->OnGameResultEventAlps, &PlayerController::OnPlayerGetEventAlps);
}

void PlayerController::CloseHand() {
    if (_lockPanel) _lockPanel->Lock(true);
    for (auto* zone : {&_uiHandler->ShowLanes, &_uiHandler->ShowArenaDropZone, &_uiHandler->ShowTargetDropZone,
                       &_uiHandler->ShowTargetDropBuildingZone})
        (*zone)(false);
    for (auto* card : _bottomPanelView->rectTransformPanel->GetAllBelow<Arena::CardVisualizer>()) card->ChangeScale(0);
    if (_cardInfoPopup) _cardInfoPopup->Hide();
}

void PlayerController::ShowWin(Ref<GameResultArgs> args) {
    if (_battleEndingController) _battleEndingController->CompleteBattle(args);
}

void PlayerController::OnPlayerGetReward(Ref<GameResultArgs> args) {
    Log::Debug("ENDGAME gameResults {0} chestType {1} gameResultsType {2}", args->gameResults, args->chestType,
               args->gameResultsType);
    CloseHand();
    if (args->gameResultsType == GameResultsType::DestroyBase) {
        ShowFallenBase(args->gameResults);
        if (_profileController->playerData->isTapticEnabled)
            args->gameResults == GameResults::Win ? Haptics::Success() : Haptics::Error();
        DoAfterDelay(SecondsUntilResult, [=, this] { ShowWin(args); });
    } else ShowWin(args);
    ReleaseNavmesh();
    if (_globalController->isMainTutorialActive) return;
    _profileController->AddBattleCountWithoutUpgrade();
    _battleReports->SendBattleEnd(args->gameResults, args->playerMedals, args->ammo, args->battlePoints,
                                  args->chestType, args->opponentDeck, TimeOfTheClock, args->battleType);
}

// The base that lost may still stand here, since its last shot is on the way.
void PlayerController::ShowFallenBase(GameResults result) {
    if (!_cameraEffect || !_squadsController) return;
    auto& fallen = _squadsController->destroyedBase;
    if (fallen.empty() && (result == GameResults::Win || result == GameResults::Lose)) {
        auto loser = result == GameResults::Lose ? WarringGroup::Player : WarringGroup::Enemy;
        auto* base = _squadsController->GetSquadByTypeAndWarringGroup(SquadInfo::SquadType::Base, loser);
        if (base) {
            fallen.emplace_back(base);
            _squadsController->OnCombatantDestroy(base->squadId);
        }
    }
    if (result == GameResults::Draw || fallen.empty() || !fallen[0]) return;
    _cameraEffect->StartShaking(1, 0, false);
    _cameraEffect->ZoomToDestroyedBase(fallen[0]->Position());
}

void PlayerController::ReleaseNavmesh() {
    if (!_arenaLoader) return;
    _arenaLoader->isLoadNavmesh = false;
    RecastLib::ReleaseShell();
}

void PlayerController::OnPlayerGetEventDeathTimeReward(Ref<GameResultEventDeathTimeArgs> args) {
    Log::Debug("ENDGAME bestTime {0} currentTime: {1}", args->bestTime, args->currentTime);
    CloseHand();
    _globalController->eventDTPlayed = true;
    DoAfterDelay(SecondsUntilResult, [=, this] {
        if (_eventDeathTimePnl) _eventDeathTimePnl->SetVisible(false, true);
        _deathTimeRewardWnd->Show(args->rewardList, args->currentTime, args->bestTime);
    });
    ReleaseNavmesh();
    _squadsController->GameResultEvent(GameResults::Lose);
    int ammo = 0;
    auto chest = ChestType::None;
    for (auto& reward : args->rewardList) {
        ammo += reward->ammo;
        if (reward->chests && reward->chests->chestType != ChestType::None) chest = reward->chests->chestType;
    }
    _battleReports->SendBattleEnd(GameResults::Lose, 0, ammo, 0, chest, args->opponentDeck, args->currentTime,
                                  BattleType::None);
}

void PlayerController::OnPlayerGetEventRates(Ref<GameResultEventRatesArgs> args) {
    int medals = args->result == GameResults::Win ? 1 : 0, ammo = args->reward ? args->reward->ammo : 0;
    ShowEventResult(args->result, ChestType::None, args->dogTagsReward, medals, "");
    _battleReports->SendBattleEnd(args->result, medals, ammo, 0, ChestType::None, args->opponentDeck, TimeOfTheClock,
                                  BattleType::None);
}

void PlayerController::OnPlayerGetEventAlps(Ref<GameResultEventAlpsArgs> args) {
    auto reward = args->reward ? args->reward : New<RewardElement>();
    auto chest = reward->chests ? reward->chests->chestType : ChestType::None;
    ShowEventResult(args->result, chest, 0, 0, Strings::Get(Format("str_event_alps_stage_{0}_done", args->stage)));
    _battleReports->SendBattleEnd(args->result, 0, reward->ammo, 0, chest, args->opponentDeck, TimeOfTheClock,
                                  BattleType::None);
}

void PlayerController::ShowEventResult(GameResults result, ChestType chest, int dogTags, int medals,
                                       String noChestText) {
    Log::Debug("ENDGAME {0} ", result);
    _squadsController->GameResultEvent(result);
    CloseHand();
    DoAfterDelay(SecondsUntilResult, [=, this] {
        _chestRewardPanel->Show(result, GameResultsType::DestroyBase, 0, 0, chest, dogTags, medals, 0, enemyName, false,
                                noChestText, BattleType::None);
    });
    ReleaseNavmesh();
}

}
