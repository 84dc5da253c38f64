#include "client/common/profile/treasure_profile_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/treasure_user/messages.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "common/clamped.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void TreasureProfileController::OnInjected() {
    using Me = TreasureProfileController;
    _treasureUser->OnSetTreasureInformation.Add(this, &Me::SetTreasureInformation);
    _treasureUser->OnReceiveTreasureReward.Add(this, &Me::ReceiveTreasureReward);
    _treasureUser->OnResetTreasureBattleTimer.Add(this, &Me::ResetTreasureBattleTimer);
    _treasureUser->OnSetTreasureBattles.Add(this, &Me::SetTreasureBattles);
    _treasureUser->OnGameResultTreasureBattle.Add(this, &Me::GameResultTreasureBattle);
}

void TreasureProfileController::SetTreasureInformation(Ref<SetTreasureInformationArgs> args) {
    _profileController->profileData->treasureProfile = New<TreasureProfile>(args->treasureStage, args->treasureId,
        args->treasureDeck, args->treasureProgress, args->treasureBattles, args->resetTreasureBattlesTime,
        args->treasureBattlesAttempt);
    OnSetTreasureInformation();
}

void TreasureProfileController::ReceiveTreasureReward(Ref<ReceiveTreasureRewardArgs> args) {
    auto& treasure = *_profileController->profileData->treasureProfile;
    treasure.treasureId = args->newTreasureId;
    treasure.treasureStage = args->newTreasureStage;
    treasure.treasureProgress = args->treasureProgress;
    if (auto* old = treasure.treasureProgress.Find(args->oldTreasureId)) (*old)->isReward = false;
    String source = "treasure_" + std::to_string(args->oldTreasureStage) + "_" +
                    std::to_string(treasure.treasureStage) + "_" +
                    std::to_string(_profileController->GetTreasureBattleTryCount());
    _profileController->TakeChest(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown,
                                  ChestType::Treasure, "Treasure", source);
    OnReceiveTreasureReward(args);
}

void TreasureProfileController::ResetTreasureBattleTimer(Ref<ResetTreasureBattleTimerArgs> args) {
    auto& treasure = *_profileController->profileData->treasureProfile;
    treasure.treasureBattles = args->treasureBattles;
    treasure.resetTreasureBattlesTime = args->resetTreasureBattlesTime;
    treasure.treasureBattlesAttempt = args->treasureBattlesAttempt;
    OnResetTreasureBattleTimer(args);
}

void TreasureProfileController::SetTreasureBattles(Ref<SetTreasureBattlesArgs> args) {
    auto& treasure = *_profileController->profileData->treasureProfile;
    treasure.treasureBattles = args->treasureBattles;
    treasure.resetTreasureBattlesTime = args->resetTreasureBattlesTime;
    treasure.treasureBattlesAttempt = args->treasureBattlesAttempt;
    OnUpdateTreasureBattleInformation();
}

void TreasureProfileController::GameResultTreasureBattle(Ref<GameResultTreasureBattleArgs> args) {
    auto& treasure = *_profileController->profileData->treasureProfile;
    if (treasure.treasureId != args->treasureId || treasure.treasureStage != args->treasureStage)
        _profileController->SetTreasureBattleTryCount(0);
    treasure.treasureStage = args->treasureStage;
    treasure.treasureId = args->treasureId;
    treasure.treasureProgress = args->treasureProgress;
    OnUpdateTreasureInformation();
}

bool TreasureProfileController::IsHasComander() {
    return _cardDataListController->HasCommander(_profileController->profileData->treasureProfile->GetCardsInHand());
}

void TreasureProfileController::StartNewTreasure(String treasureId) {
    _profileController->profileData->treasureProfile->treasureProgress.Set(treasureId,
        New<TreasureProgressData>(false, false, 0));
}

void TreasureProfileController::CheaterSetResetBattleTimers(int treasureBattlesTime) {
    auto treasure = _profileController->profileData->treasureProfile;
    if (!treasure) return;
    treasure->resetTreasureBattlesTime = (_time->Timestamp() + treasureBattlesTime) * 1000;
    OnUpdateTreasureBattleInformation();
}

void TreasureProfileController::CheaterAddTreasureBattle(int sign) {
    auto treasure = _profileController->profileData->treasureProfile;
    if (!treasure) return;
    treasure->treasureBattles =
        std::min(treasure->treasureBattles + sign, _treasureParamsList->treasureParams->maxTreasureBattles);
    OnUpdateTreasureBattleInformation();
}

// Marks the current treasure, keeping its ammo.
void TreasureProfileController::SetProgress(bool isReward, bool isDone) {
    auto& treasure = *_profileController->profileData->treasureProfile;
    if (!treasure.treasureProgress.Contains(treasure.treasureId)) StartNewTreasure(treasure.treasureId);
    auto& progress = *treasure.treasureProgress[treasure.treasureId];
    progress.isReward = isReward;
    progress.isDone = isDone;
}

void TreasureProfileController::CheaterSkipTreasureNoReward() {
    auto treasure = _profileController->profileData->treasureProfile;
    if (!treasure) return;
    auto queue = _treasureParamsList->treasureParams->queueOfTreasure;
    int next = queue.IndexOf(treasure->treasureId) + 1;
    if (next < queue.Count()) {
        SetProgress(false, true);
        treasure->treasureId = queue[next];
    } else {
        treasure->treasureId = queue.First();
        treasure->treasureProgress.Clear();
        treasure->treasureStage += 1;
    }
    StartNewTreasure(treasure->treasureId);
    OnUpdateTreasureInformation();
}

void TreasureProfileController::CheaterSkipTreasureWithReward() {
    if (!_profileController->profileData->treasureProfile) return;
    SetProgress(true, true);
    OnUpdateTreasureInformation();
}

void TreasureProfileController::CheaterAddAmmoTreasure(int ammo) {
    auto treasure = _profileController->profileData->treasureProfile;
    if (!treasure) return;
    if (auto* progress = treasure->treasureProgress.Find(treasure->treasureId)) {
        auto targets = _treasureParamsList->treasureParams->treasures[treasure->treasureId]->treasureStagesAmmo;
        int target = targets[std::clamp(treasure->treasureStage, 0, targets.Count() - 1)];
        (*progress)->currentAmmo = Clamped(int64_t((*progress)->currentAmmo) + ammo);
        if ((*progress)->currentAmmo >= target) SetProgress(true, true);
    }
    OnUpdateTreasureInformation();
}

}
