#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

MESSAGE(ClanBuildReward,
    (int) clanWarPoints,
    (Map<String, int>) rewardCardsDrop,  // by rarity
    (Map<String, int>) rewardCardsSlots);
MESSAGE(ClanBuildLevelParam,
    (int) upgradePrice,      // ammo, given by all together
    (List<int>) donateList,  // price of the day's first gift, second gift …
    (int64_t) upgradeTime,
    (int64_t) forceTimeAds,  // seconds that an ad saves
    (int64_t) forceTime,     // seconds that dog tags save
    (int) forceTimePrice,
    (Ref<ClanBuildReward>) dailyReward,
    (Ref<ClanBuildReward>) weeklyReward);
MESSAGE(ClanOneBuildParam, (List<Ref<ClanBuildLevelParam>>) levels);  // the first leads from level 0 to level 1
MESSAGE(ClanBuildParams, (List<Ref<ClanOneBuildParam>>) buildsList);  // a building's place in this list is its number

// Of a building: first it is paid for, then it takes its time.
enum BuildingStep { CollectsAmmo, Builds };

// What a member gave to the building under way.
MESSAGE(ClanBuildUserData, (int) donationSum, (int64_t) donationTime);
MESSAGE(ClanBuildData,
    (int) step,  // a BuildingStep
    (int) currentBuildIndex,
    (int) currentDonation,
    (int64_t) currentTimeBuilding,
    (bool) buildCompleted,
    (Map<String, Ref<ClanBuildUserData>>) usersClanBuildData,  // by user id
    (List<int>) buildLevels);  // of each building; those beyond the end are at 0

// The clan's buildings as the profile keeps them and changes them in place.
struct ClanBuildProfile : ClanBuildData { using ClanBuildData::ClanBuildData; };

}
