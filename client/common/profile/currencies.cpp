// Ammo, dog tags, influence, medals, battle points, experience and rank.
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "common/clamped.h"
#include "common/data/arenas_challenge.h"
#include "common/data/friendly_battle.h"
#include "common/data/treasure.h"
#include "common/data/try_german_deck.h"
#include "common/lists/exp_for_level_list.h"
#include "common/strings.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void ProfileController::HearOfCurrencies() {
    using Me = ProfileController;
    _profile->OnGameResult.Add(this, &Me::OnPlayerGetReward);
    _profile->OnSetRank.Add(this, &Me::SetRank);
    _profile->OnShowArenasChallengeTimeEnd.Add(this, &Me::OnShowArenasChallengeTimeEnd);
    _profile->OnReceiveRewardTutorialDirectControl.Add(this, &Me::OnReceiveRewardTutorialDirectControl);
    _profile->OnUpdateProfileDataSuccess.Add(this, &Me::UpdateProfileData);
    _profile->OnGetRewardAmmo.Add(this, &Me::GetRewardAmmo);
    _profile->OnGetRewardDogTags.Add(this, &Me::GetRewardDogTags);
}

void ProfileController::AddAmmo(int count, String source) {
    if (count == 0) return;
    if (count < 0) _analyticsController->SendSinkAmmoToProductAnalytics(Clamped(-int64_t(count)), source);
    else _analyticsController->SendAddAmmoToProductAnalytics(count, source);
    SetAmmo(Clamped(int64_t(profileData->ammo) + count));
}

void ProfileController::SetAmmo(int count) {
    profileData->ammo = std::min(count, MAX_AMMO);
    OnChangeAmmo();
}

void ProfileController::AddDogTags(int count, String source) {
    if (count != 0) ChangeDogTags(count, source);
}

// The server's own count, which has what the menu holds back
void ProfileController::SetDogTags(int count, String source) {
    profileData->inviteFriendsProfile->rewardHeldBack = 0;
    ChangeDogTags(Clamped(int64_t(count) - profileData->dogTags), source);
}

void ProfileController::ChangeDogTags(int change, const String& source) {
    if (change < 0) _analyticsController->SendSinkGoldToProductAnalytics(Clamped(-int64_t(change)), source);
    else _analyticsController->SendAddGoldToProductAnalytics(change, source);
    profileData->dogTags = Clamped(int64_t(profileData->dogTags) + change);
    OnAddDogTags();
}

void ProfileController::AddInfluencePoints(int influencePoints) {
    auto war = profileData->OwnWar();
    if (influencePoints == 0 || !profileData->InClan() || !war) return;
    war->influencePoints = std::max(0, Clamped(int64_t(war->influencePoints) + influencePoints));
    OnUpdateInfluencePoints();
}

void ProfileController::GetRewardAmmo(int count) {
    AddAmmo(count, "");
    OnUpdateProfile();
}

void ProfileController::GetRewardDogTags(int count) {
    AddDogTags(count, "");
    OnUpdateProfile();
}

void ProfileController::CheckLevelUp(int64_t newExperience) {
    int level = _expForLevelList->GetLevelByExp(newExperience);
    if (_expForLevelList->GetLevelByExp(profileData->experience) < level) OnLevelUp(level);
}

int ProfileController::GetLevelByBattlePointsForAnalytics(int battlePoints) {
    return int((int64_t(battlePoints) - 1) / 200 + 1);
}

void ProfileController::CheckLevelUpForAnalytics(int newBattlePoints) {
    int level = GetLevelByBattlePointsForAnalytics(newBattlePoints);
    if (level != playerData->levelForAnalytic)
        _analyticsController->SetLevelUp(level, profileData->ammo, profileData->dogTags);
    SetLevelForAnalytic(level);
}

void ProfileController::OnPlayerGetReward(Ref<GameResultArgs> args) {
    // The lesson of direct control is paid in the menu. Another match may end meanwhile.
    if (_globalController->isTutorialDirectControl && args->battleType == BattleType::None) return;
    const ChestSlot medalChest = *profileData->slots[5];
    String source = "win";
    if (args->battleType == BattleType::TreasureBattle) {
        auto& treasure = *profileData->treasureProfile;
        source = "treasure_" + treasure.treasureId + "_" + std::to_string(treasure.treasureStage) + "_" +
                 std::to_string(playerData->treasureBattleTryCount);
    }

    AddAmmo(args->ammo, "BattleNormal");
    int battlePoints = Clamped(int64_t(profileData->battlePoints) + args->battlePoints);
    profileData->battlePoints = battlePoints;
    CheckLevelUpForAnalytics(battlePoints);
    if (args->gameResults == GameResults::Win) {
        profileData->playerRewardCount->rewardCount += 1;
        if (args->arenaKey > playerData->maxArenaIndex) SetMaxArena(args->arenaKey);
    }
    profileData->battlePoints = std::max(battlePoints, 1);
    AddBattleMedals(medalChest, args->playerMedals);

    _analyticsController->SendReceiptCurrency("soft", source, args->ammo, profileData->ammo);
    SetStreak(args->strick);
    if (args->battleType == BattleType::FriendlyBattle)
        profileData->friendlyBattleProfile->friendIdForFriendlyBattle = "";
    if (args->battleType == BattleType::TryGermanDeck) {  // perhaps one that he left, and has fought another since
        auto& state = profileData->tryGermanDeckProfile->tryGermanDeckState;
        state = std::max(state, TryGermanDeckInfo::TryGermanDeckState::PlayedShow);
    }
    OnUpdateProfile();  // he may have left the battle for the menu
}

// Medals count while the chest they open is past half its waiting time.
void ProfileController::AddBattleMedals(const ChestSlot& medalChest, int medals) {
    int old = profileData->medals;
    double remaining = _time->Until(medalChest.timeToOpen).TotalSeconds();
    int64_t sum = old;
    if (remaining - 0.5 * medalChest.totalTime <= 0 || medalChest.chestType == ChestType::Warlord) sum += medals;
    profileData->medals = Clamped(std::min<int64_t>(sum, medalChest.medalsToOpen));
    _globalController->SetAddMedalData(old, profileData->medals - old);
}

void ProfileController::UpdateProfileData(Ref<UpdateProfileDataSuccessArgs> args) {
    if (!profileData) return;
    bool isNamed = _triggerSystem->GetBoolValue(TriggerBoolParameters::is_name_player_end).value_or(true);
    String name = isNamed ? args->playerName : Strings::Get("str_player_name");
    int ammo = args->ammo;
    if (_globalController->isMainTutorialActive)
        ammo = AmmoInTutorial(ammo, *_triggerSystem, playerData->completedStepBattleTutorial);

    if (profileData->name != name) {
        profileData->changeNameCounter += 1;
        int spent = Clamped(int64_t(profileData->dogTags) - args->dogTags);
        if (spent >= 1)
            _analyticsController->SendExpendCurrency("hard", "change_name", spent, args->dogTags, spent, "change_name");
        if (auto own = FindMember(profileData->serverUserId)) own->playerName = name;  // as his clan lists him
        OnChangePlayerName(name);
    }
    SetAmmo(ammo);
    CheckLevelUp(args->experience);
    profileData->experience = args->experience;
    SetDogTags(args->dogTags, "");
    profileData->battlePoints = args->battlePoints;
    profileData->name = name;
    profileData->medals = args->medals;
    profileData->userStatistic = OrEmpty(args->userStatistic);
    OnPreUpdateProfile();
    OnUpdateProfile();
    _analyticsController->SetUserName(name);
}

void ProfileController::SetRank(Ref<SetRankArgs> args) {
    profileData->rank = args->rank;
    profileData->arenaKey = args->arenaKey;
    profileData->arenaKeyMax = args->arenaKeyMax;
    profileData->userStatistic = OrEmpty(args->userStatistic);
    OnUpdateProfile();  // it comes after the result of a battle
}

void ProfileController::OnShowArenasChallengeTimeEnd(Ref<ShowArenasChallengeTimeEndArgs> args) {
    auto& challenge = *profileData->arenasChallengeProfile;
    profileData->battlePoints = args->battlePoints;
    profileData->rank = args->rank;
    profileData->arenaKey = args->arenaKey;
    profileData->arenaKeyMax = args->arenaKeyMax;
    profileData->userStatistic = OrEmpty(args->userStatistic);
    if (args->isReward) challenge.battlePointsChallenge = 1;
    challenge.isEndArenasChallenge = true;
    OnUpdateProfile();
}

void ProfileController::OnReceiveRewardTutorialDirectControl(Ref<ReceiveRewardTutorialDirectControlArgs> args) {
    AddAmmo(args->rewardAmmo, "Reward");
    _analyticsController->SendReceiptCurrency("soft", "reward_tutorial_direct_control", args->rewardAmmo,
                                              profileData->ammo);
    OnUpdateProfile();
}

void ProfileController::SetBotDifficultyName(Ref<SetBotNameArgs> args) {
    String rank = std::to_string(args->botRank), difficulty = std::to_string(args->botDifficulty);
    String nation = NameOf(args->nation);
    botDifficultyName = rank + "_" + difficulty + "_" + nation;
    botDifficultyDataList = {{"name", rank}, {"grade", difficulty}, {"nation", nation}};
    Log::Debug("[SetBotDifficultyName] botDifficultyName {0}", botDifficultyName);
}

}
