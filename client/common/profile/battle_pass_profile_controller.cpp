#include "client/common/profile/battle_pass_profile_controller.h"
#include "base/log/log.h"
#include "base/text/number.h"
#include "base/values/or_empty.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_pass_user/battle_pass_user.h"
#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/client_rpc_controller.h"
#include "common/lists/exp_for_level_list.h"

namespace Kestrova::Client {

namespace {

int LevelNumber(const String& key) {
    auto number = ToNumber<int>(key);
    if (!number) throw FormatException("a level of the battle pass is called \"" + key.Text() + "\"");
    return *number;
}

template <class Step> Map<String, Ref<Step>> InOrder(const Map<String, Ref<Step>>& steps) {
    std::map<int, Ref<Step>> sorted;
    for (auto& [number, step] : steps) sorted.emplace(LevelNumber(number), step);
    Map<String, Ref<Step>> result;
    for (auto& [number, step] : sorted) result.Add(std::to_string(number), step);
    return result;
}

// In the order that all readers rely on. A level may have a reward on one of its tracks only.
Ref<BattlePassRewards> Complete(Ref<BattlePassRewards> rewards) {
    if (!rewards) return rewards;
    rewards->rewardByLevelMap = InOrder(rewards->rewardByLevelMap);
    rewards->trophyBunkerMap = InOrder(rewards->trophyBunkerMap);
    for (auto& [number, level] : rewards->rewardByLevelMap) {
        level->freeSlot = OrEmpty(level->freeSlot);
        level->passSlot = OrEmpty(level->passSlot);
    }
    return rewards;
}

}

void BattlePassProfileController::OnInjected() {
    using Me = BattlePassProfileController;
    _battlePassUser->OnSetBattlePassInformation.Add(this, &Me::SetBattlePassInformation);
    _battlePassUser->OnBattlePassStartSeason.Add(this, &Me::BattlePassStartSeason);
    _battlePassUser->OnBattlePassStopSeason.Add(this, &Me::BattlePassStopSeason);
    _battlePassUser->OnGetBattlePassRewardDone.Add(this, &Me::GetBattlePassRewardDone);
    _battlePassUser->OnBuyNextLevelDone.Add(this, &Me::BuyNextLevelDone);
    _battlePassUser->OnGetBattlePassSeasonTime.Add(this, &Me::ReceiveSeasonTime);
}

void BattlePassProfileController::SetBattlePassInformation(Ref<SetBattlePassInformationArgs> args) {
    auto profileData = _profileController->profileData;
    Map<int, Ref<BattlePassRewardGetDone>> taken;
    for (auto& [level, done] : args->rewardFromLevelMap) taken.Add(LevelNumber(level), done);
    _battlePassRewardsList->SetBattlePassParams(Complete(args->battlePassRewards));
    profileData->battlePassProfile = New<BattlePassProfile>(args->currentMedals, taken);
    if (!args->seasonHashId.IsNullOrEmpty()) _profileController->AddBattlePassSeason(args->seasonHashId);
    Season = args->season;
    SeasonHashId = args->seasonHashId;
    GlobalSeason = args->globalSeason;
    GlobalSeasonHashId = args->globalSeasonHashId;
    OnSetBattlePassInformation();
}

void BattlePassProfileController::BattlePassStartSeason(Ref<BattlePassStartSeasonArgs> args) {
    if (_globalController->isMainTutorialActive) return;
    auto& profile = *_profileController->profileData->battlePassProfile;
    Season = GlobalSeason = args->season;
    SeasonHashId = GlobalSeasonHashId = args->seasonHashId;
    _battlePassRewardsList->SetBattlePassParams(Complete(args->battlePassRewards));
    profile.rewardFromLevelMap = {};
    profile.currentMedals = 0;
    OnBattlePassStartSeason(args);
}

void BattlePassProfileController::BattlePassStopSeason() {
    if (_globalController->isMainTutorialActive) return;
    GlobalSeason = -1;
    GlobalSeasonHashId = "";
    OnBattlePassStopSeason();
}

void BattlePassProfileController::GetBattlePassReward(int slot, bool isFree) {
    _clientRpcController->Send("battlePassUser", "getBattlePassReward", New<GetBattlePassRewardArgs>(slot, isFree));
}

void BattlePassProfileController::GetBattlePassRewardDone(Ref<GetBattlePassRewardDoneArgs> args) {
    Log::Debug("[GetBattlePassRewardDone] COMPLETED GET REWARD!!!");
    auto& taken = _profileController->profileData->battlePassProfile->rewardFromLevelMap;
    if (taken.IsNull()) taken = {};
    taken.AddIfMissed(args->slot, New<BattlePassRewardGetDone>(false, false));
    auto& done = *taken[args->slot];
    (args->isFree ? done.isGetFreeSlot : done.isGetPassSlot) = true;
    if (!IsSeasonActive()) OnCheckOfferBattlePass(-1);
    OnGetBattlePassRewardDone(args);
}

void BattlePassProfileController::BuyNextLevelDone(Ref<BuyNextLevelDoneArgs> args) {
    _profileController->profileData->battlePassProfile->currentMedals = args->currentMedals;
    OnBuyNextLevelDone();
}

void BattlePassProfileController::GetBattlePassSeasonTime() {
    Log::Debug("[BattlePassProfileController] GetBattlePassSeasonTime");
    _clientRpcController->Send("battlePassUser", "getBattlePassSeasonTime");
}

void BattlePassProfileController::ReceiveSeasonTime(Ref<GetBattlePassSeasonTimeArgs> args) {
    GlobalSeason = args->globalSeason;
    GlobalSeasonHashId = args->globalSeasonHashId;
    OnGetBattlePassSeasonTime(args);
}

void BattlePassProfileController::SendCheckBattlePassSeason() {
    Log::Debug("[BattlePassProfileController] start check seasons");
    _clientRpcController->Send("battlePassUser", "checkBattlePassSeason");
}

// The number of leading thresholds that the medals reach, less one.
int BattlePassProfileController::GetCurrentLevel(bool isWithTrophy) {
    int medals = _profileController->profileData->battlePassProfile->currentMedals;
    if (medals == 0) return 0;
    int reached = 0;
    for (auto& [level, reward] : _battlePassRewardsList->BattlePassRewards->rewardByLevelMap) {
        if (reward->medals > medals) return reached - 1;
        ++reached;
    }
    if (isWithTrophy)
        for (auto& [step, trophy] : _battlePassRewardsList->BattlePassRewards->trophyBunkerMap) {
            if (trophy->medals > medals) break;
            ++reached;
        }
    return reached - 1;
}

bool BattlePassProfileController::IsExistUncollectedReward() {
    if (!_battlePassRewardsList->IsValid()) return false;
    auto& taken = _profileController->profileData->battlePassProfile->rewardFromLevelMap;
    int level = 0, current = GetCurrentLevel(false);
    for (auto& [key, rewards] : _battlePassRewardsList->BattlePassRewards->rewardByLevelMap) {
        if (level > current) break;
        auto done = taken.IsNull() ? nullptr : taken.Get(level);
        if (!(done && done->isGetFreeSlot) && CanBeTaken(*rewards->freeSlot)) return true;
        if (!(done && done->isGetPassSlot) && CanBeTaken(*rewards->passSlot)) return true;
        ++level;
    }
    return false;
}

bool BattlePassProfileController::IsNeedActive(int playerLevel) {
    if (playerLevel == -1) playerLevel = _expForLevelList->GetLevelByExp(_profileController->profileData->experience);
    return playerLevel + 1 >= _menuParamsListController->menuParamsList->menuParamsData->battlePassPlayerLevelActive;
}

bool BattlePassProfileController::IsActiveUi(int playerLevel) {
    if (!_battlePassRewardsList->IsValid() || !IsNeedActive(playerLevel)) return false;
    return IsSeasonActive() || IsExistUncollectedReward();
}

bool BattlePassProfileController::CheckShowOtherWindow(int slotNumber, bool isFree) {
    if (!_battlePassRewardsList->IsValid()) return false;
    for (auto& [level, reward] : _battlePassRewardsList->BattlePassRewards->rewardByLevelMap)
        if (LevelNumber(level) == slotNumber)
            return (isFree ? reward->freeSlot : reward->passSlot)->uniqueReward == "start";
    return false;
}

}
