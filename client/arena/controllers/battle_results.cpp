#include "client/arena/controllers/battle_results.h"
#include "base/log/log.h"
#include "client/arena/battleparts/camera_effect.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/battle_ending_controller.h"
#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/chest_reward_panel.h"
#include "client/arena/ui/death_time_panels.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/lock_panel.h"
#include "client/ui/window_behaviour.h"
#include "common/strings.h"
#include "engine/input/fingers.h"
#include "engine/outside/haptics.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float SecondsUntilResult = 3, LongestLock = 15;

void BattleResults::OnEnabled() {
    Hear(_profile->OnGameResult, &BattleResults::OnPlayerGetReward);
    Hear(_profile->OnGameResultEventDeathTime, &BattleResults::OnPlayerGetEventDeathTimeReward);
    Hear(_profile->OnGameResultEventRates, &BattleResults::OnPlayerGetEventRates);
    Hear(_profile->OnGameResultEventAlps, &BattleResults::OnPlayerGetEventAlps);
}

// The back key only closes the question: on many phones it is a swipe from the edge, as is many a drag of a card.
void BattleResults::OnFrame() {
    if (leaveQuestion && leaveQuestion->isShowing && Fingers::WentDown(WindowEvent::Escape)) leaveQuestion->Close();
}

void BattleResults::CloseHand() {
    if (_lockPanel) Start(LockUntilResult());
    if (leaveQuestion) leaveQuestion->Hide();
    _bottomPanelView->UnChooseCard();
}

// The next thing that he can press leads to the menu, even if the result can't be shown.
Routine BattleResults::LockUntilResult() {
    auto touches = _lockPanel->Hold();
    co_await Until([this, end = Clock::Time() + LongestLock] {
        return Clock::Time() > end || (_chestRewardPanel && _chestRewardPanel->btnClickOk->isInteractable) ||
               (_deathTimeRewardWnd && _deathTimeRewardWnd->btnClickOk->isInteractable);
    });
}

void BattleResults::ShowWin(Ref<GameResultArgs> args) {
    if (_battleEndingController) _battleEndingController->CompleteBattle(args);
}

void BattleResults::OnPlayerGetReward(Ref<GameResultArgs> args) {
    Log::Debug("ENDGAME gameResults {0} chestType {1} gameResultsType {2}", args->gameResults, args->chestType,
               args->gameResultsType);
    CloseHand();
    if (args->gameResultsType == GameResultsType::DestroyBase) {
        ShowFallenBase(args->gameResults);
        _profileController->Vibrate(args->gameResults == GameResults::Win ? Haptics::Success : Haptics::Error);
        DoAfterDelay(SecondsUntilResult, [=, this] { ShowWin(args); });
    } else ShowWin(args);
    ReleaseNavmesh();
    if (_globalController->isMainTutorialActive) return;
    _profileController->AddBattleCountWithoutUpgrade();
    _battleReports->SendBattleEnd(*args);
}

// The base that lost may still stand here, since its last shot is on the way.
void BattleResults::ShowFallenBase(GameResults result) {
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
    _cameraEffect->StartShaking(1, 0);
    _cameraEffect->ZoomToDestroyedBase(fallen[0]->Position());
}

void BattleResults::ReleaseNavmesh() {
    if (!_arenaLoader) return;
    _arenaLoader->isLoadNavmesh = false;
    RecastLib::ReleaseShell();
}

void BattleResults::OnPlayerGetEventDeathTimeReward(Ref<GameResultEventDeathTimeArgs> args) {
    Log::Debug("ENDGAME bestTime {0} currentTime: {1}", args->bestTime, args->currentTime);
    CloseHand();
    _globalController->eventDTPlayed = true;
    DoAfterDelay(SecondsUntilResult, [=, this] {
        if (_eventDeathTimePnl) _eventDeathTimePnl->SetVisible(false, true);
        _deathTimeRewardWnd->Show(args->rewardList, args->currentTime, args->bestTime);
    });
    ReleaseNavmesh();
    _squadsController->GameResultEvent(GameResults::Lose);
    GameResultArgs end;
    end.gameResults = GameResults::Lose;
    end.opponentDeck = args->opponentDeck;
    for (auto& reward : args->rewardList) {
        end.ammo = int(int64_t(end.ammo) + reward->ammo);
        if (reward->chests && reward->chests->chestType != ChestType::None) end.chestType = reward->chests->chestType;
    }
    _battleReports->SendBattleEnd(end, args->currentTime);
}

void BattleResults::OnPlayerGetEventRates(Ref<GameResultEventRatesArgs> args) {
    GameResultArgs end;
    end.gameResults = args->result;
    end.playerMedals = args->result == GameResults::Win;
    end.ammo = args->reward ? args->reward->ammo : 0;
    end.opponentDeck = args->opponentDeck;
    EndEvent(end, args->dogTagsReward, "");
}

void BattleResults::OnPlayerGetEventAlps(Ref<GameResultEventAlpsArgs> args) {
    GameResultArgs end;
    end.gameResults = args->result;
    end.ammo = args->reward ? args->reward->ammo : 0;
    if (args->reward && args->reward->chests) end.chestType = args->reward->chests->chestType;
    end.opponentDeck = args->opponentDeck;
    bool hasWon = args->result == GameResults::Win;
    EndEvent(end, 0, hasWon ? Strings::Get(Format("str_event_alps_stage_{0}_done", args->stage)) : "");
}

void BattleResults::EndEvent(const GameResultArgs& end, int dogTags, String noChestText) {
    Log::Debug("ENDGAME {0} ", end.gameResults);
    _squadsController->GameResultEvent(end.gameResults);
    CloseHand();
    if (_battleEndingController) _battleEndingController->StopWarnings();
    auto shown = end;
    shown.ammo = 0;  // the player gets it in the event's own window
    DoAfterDelay(SecondsUntilResult,
                 [=, this] { _chestRewardPanel->Show(shown, _playerController->enemyName, dogTags, noChestText); });
    ReleaseNavmesh();
    _battleReports->SendBattleEnd(end);
}

}
