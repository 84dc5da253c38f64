// The clan's buildings: donations, speed-ups and daily rewards.
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/buildings.h"
#include "client/rpc/clan_user/clan_user.h"
#include "common/clamped.h"
#include "common/data/loot.h"

namespace Kestrova::Client {

void ProfileController::HearOfClanBuildings() {
    using Me = ProfileController;
    _clanUser->OnSetClanBuildDataSuccess.Add(this, &Me::SetClanBuildDataSuccess);
    _clanUser->OnSetClanBuildDataUnsuccess.Add(this, &Me::SetClanBuildDataUnsuccess);
    _clanUser->OnResetClanBuildDonateTimer.Add(this, &Me::ResetClanBuildDonateTimer);
    _clanUser->OnResetClanBuildForceTimeTimer.Add(this, &Me::ResetClanBuildForceTimeTimer);
    _clanUser->OnResetClanBuildForceTimeAdsTimer.Add(this, &Me::ResetClanBuildForceTimeAdsTimer);
    _clanUser->OnClanBuildDonateSuccess.Add(this, &Me::ClanBuildDonateSuccess);
    _clanUser->OnClanBuildDonateUnsuccess.Add(this, &Me::ClanBuildDonateUnsuccess);
    _clanUser->OnClanBuildOtherUserDonate.Add(this, &Me::ClanBuildOtherUserDonate);
    _clanUser->OnClanBuildForceTimeSuccess.Add(this, &Me::ClanBuildForceTimeSuccess);
    _clanUser->OnClanBuildForceTimeUnsuccess.Add(this, &Me::ClanBuildForceTimeUnsuccess);
    _clanUser->OnClanBuildOtherUserForceTime.Add(this, &Me::ClanBuildOtherUserForceTime);
    _clanUser->OnClanBuildBuildingCompleteSuccess.Add(this, &Me::ClanBuildBuildingCompleteSuccess);
    _clanUser->OnGetClanBuildRewardSuccess.Add(this, &Me::GetClanBuildRewardSuccess);
}

// What the server leaves out of it begins at nothing.
ClanBuildUserDynamicData& ProfileController::OwnBuildData() {
    auto& member = profileData->userInClanDynamicData;
    if (!member) member = New<UserInClanDynamicData>();
    if (!member->clanBuildUserDynamicData) member->clanBuildUserDynamicData = New<ClanBuildUserDynamicData>();
    return *member->clanBuildUserDynamicData;
}

namespace {

ClanBuildUserData& DonorOf(ClanBuildProfile& building, const String& userId) {
    auto& donors = building.usersClanBuildData;
    donors.AddIfMissed(userId, New<ClanBuildUserData>(0, 0));
    return *donors[userId];
}

void AddDonation(ClanBuildProfile& building, const String& userId, int ammo) {
    auto& donor = DonorOf(building, userId);
    donor.donationSum = Clamped(int64_t(donor.donationSum) + ammo);
}

void SetRewardTime(ClanBuildUserDynamicData& mine, int building, int64_t time, int buildings) {
    auto times = OrEmpty(mine.rewardBuildDailyTime);
    while (times.Count() < buildings) times.Add(0);
    times[building] = time;
    mine.rewardBuildDailyTime = times;
}

}

void ProfileController::SetClanBuildDataSuccess(Ref<SetClanBuildDataSuccessArgs> args) {
    auto data = OrEmpty(args->clanBuildData);
    profileData->clanBuildProfile = New<ClanBuildProfile>(data->step, data->currentBuildIndex, data->currentDonation,
        data->currentTimeBuilding, data->buildCompleted, data->usersClanBuildData, data->buildLevels);
    OwnBuildData() = *OrEmpty(args->clanBuildUserDynamicData);
    OnSetClanBuildDataSuccess(args);
}

void ProfileController::SetClanBuildDataUnsuccess(Ref<SetClanBuildDataUnsuccessArgs> args) {
    OnSetClanBuildDataUnsuccess(args);
}

void ProfileController::ResetClanBuildDonateTimer(Ref<ResetClanBuildDonateTimerArgs> args) {
    OwnBuildData().donatePerDayCount = 0;
    OwnBuildData().donatePerDayTime = args->cooldownDonate;
    OnResetClanBuildDonateTimer(args);
}

void ProfileController::ResetClanBuildForceTimeTimer(Ref<ResetClanBuildDonateTimerArgs> args) {
    OwnBuildData().forceTimePerDayCount = 0;
    OwnBuildData().forceTimePerDayTime = args->cooldownDonate;
    OnResetClanBuildForceTimeTimer(args);
}

void ProfileController::ResetClanBuildForceTimeAdsTimer(Ref<ResetClanBuildDonateTimerArgs> args) {
    OwnBuildData().forceTimeAdsPerDayCount = 0;
    OwnBuildData().forceTimeAdsPerDayTime = args->cooldownDonate;
    OnResetClanBuildForceTimeAdsTimer(args);
}

void ProfileController::ClanBuildDonateSuccess(Ref<ClanBuildDonateSuccessArgs> args) {
    auto& building = *profileData->clanBuildProfile;
    auto& mine = OwnBuildData();
    AddAmmo(Clamped(-int64_t(args->ammo)), "ClanBuild");
    if (args->isDonationComplete) {
        building.usersClanBuildData.Clear();
        mine.donatePerDayCount = 0;
        mine.forceTimePerDayCount = 0;
        mine.forceTimePerDayTime = args->forceTimePerDayTime;
        mine.forceTimeAdsPerDayCount = 0;
        mine.forceTimeAdsPerDayTime = args->forceTimeAdsPerDayTime;
    } else {
        AddDonation(building, profileData->serverUserId, args->ammo);
        mine.donatePerDayCount += 1;
    }
    building.currentDonation = args->currentDonation;
    building.step = args->step;
    building.currentTimeBuilding = args->timeBuilding;
    String name = "donate_clan_" + std::to_string(building.currentBuildIndex + 1);
    _analyticsController->SendExpendCurrency("soft", name, args->ammo, profileData->ammo, args->ammo, name);
    OnClanBuildDonateSuccess(args);
}

void ProfileController::ClanBuildDonateUnsuccess() { OnClanBuildDonateUnsuccess(); }

void ProfileController::ClanBuildOtherUserDonate(Ref<ClanBuildOtherUserDonateArgs> args) {
    auto& building = *profileData->clanBuildProfile;
    if (args->step == Builds) {
        building.usersClanBuildData.Clear();
        building.currentTimeBuilding = 0;  // not known yet, and the last one has passed
    } else {
        AddDonation(building, args->userId, args->userAmmo);
    }
    building.currentDonation = args->currentDonation;
    building.step = args->step;
    OnClanBuildOtherUserDonate(args);
}

void ProfileController::ClanBuildForceTimeSuccess(Ref<ClanBuildForceTimeSuccessArgs> args) {
    auto& building = *profileData->clanBuildProfile;
    auto& mine = OwnBuildData();
    String clanName = profileData->clan->clanData->name;
    if (args->dogTags != 0) {
        AddDogTags(Clamped(-int64_t(args->dogTags)), "ClanBuild");
        mine.forceTimePerDayCount += 1;
        _analyticsController->SendClanAction(clanName, "speed_up_on_hard");
    } else {
        mine.forceTimeAdsPerDayCount += 1;
        _analyticsController->SendClanAction(clanName, "speed_up_on_ads");
    }
    if (args->step == CollectsAmmo) building.usersClanBuildData.Clear();
    else DonorOf(building, profileData->serverUserId).donationTime += args->forceTime;
    building.currentDonation = args->currentDonation;
    building.currentTimeBuilding = args->timeBuilding;
    building.step = args->step;
    String name = "clan_building_" + std::to_string(building.currentBuildIndex + 1);
    _analyticsController->SendExpendCurrency("hard", name, args->dogTags, profileData->dogTags, args->dogTags, name);
    OnClanBuildForceTimeSuccess(args);
}

void ProfileController::ClanBuildForceTimeUnsuccess() { OnClanBuildForceTimeUnsuccess(); }

void ProfileController::ClanBuildOtherUserForceTime(Ref<ClanBuildOtherUserForceTimeeArgs> args) {
    auto& building = *profileData->clanBuildProfile;
    if (args->step == CollectsAmmo) building.usersClanBuildData.Clear();
    else DonorOf(building, args->forceUserId).donationTime += args->forceUserTime;
    building.currentTimeBuilding = args->currentTimeBuilding;
    building.step = args->step;
    OnClanBuildOtherUserForceTime(args);
}

void ProfileController::ClanBuildBuildingCompleteSuccess(Ref<ClanBuildBuildingCompleteSuccessArgs> args) {
    auto& building = *profileData->clanBuildProfile;
    auto buildings = _clanBuildParamsList->clanParamsData->buildsList;
    int current = building.currentBuildIndex;
    int highest = buildings[current]->levels.Count();

    SetRewardTime(OwnBuildData(), args->indexBuild, args->rewardDailyTime, buildings.Count());
    OwnBuildData().donatePerDayCount = 0;
    building.currentDonation = 0;
    building.currentTimeBuilding = 0;
    building.step = CollectsAmmo;
    building.usersClanBuildData.Clear();
    auto levels = building.buildLevels;
    while (levels.Count() <= current) levels.Add(0);  // a building beyond the end has level 0
    levels[current] = std::min(levels[current] + 1, highest);
    building.currentBuildIndex = (current + 1) % buildings.Count();
    OnClanBuildBuildingCompleteSuccess(args);
}

void ProfileController::GetClanBuildRewardSuccess(Ref<GetClanBuildRewardSuccessArgs> args) {
    auto loot = OrEmpty(OrEmpty(args->chestLoot)->lootFromChest);
    auto cards = loot->GetCards();
    String source = "clan_building_" + std::to_string(int64_t(args->buildIndex) + 1);
    SetRewardTime(OwnBuildData(), args->buildIndex, args->rewardDailyTime,
                  _clanBuildParamsList->clanParamsData->buildsList.Count());
    if (loot->influencePoints > 0) {
        AddInfluencePoints(loot->influencePoints);
        _analyticsController->SendReceiptCurrency("influence_points", source, loot->influencePoints,
                                                  profileData->GetInfluencePoints());
    }
    for (auto& card : cards) AddCard(card);
    OnUpdateProfile();
    SendCardsReceiptCurrency(cards, source);
    OnGetClanBuildRewardSuccess(args);
}

}
