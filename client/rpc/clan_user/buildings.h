#pragma once
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/profile/rewards.h"
#include "common/data/clan_building.h"

namespace Kestrova::Client {

MESSAGE(ClanBuildGetRewardArgs,
    (int) buildIndex,
    (int) buildLevel);

MESSAGE(SetClanBuildDataSuccessArgs,
    (Ref<ClanBuildUserDynamicData>) clanBuildUserDynamicData,
    (Ref<ClanBuildData>) clanBuildData);

MESSAGE(SetClanBuildDataUnsuccessArgs, (bool) inClan);

// Serves all three of the day's counts, whatever the field's name says.
MESSAGE(ResetClanBuildDonateTimerArgs, (int64_t) cooldownDonate);

MESSAGE(ClanBuildDonateSuccessArgs,
    (int) currentDonation,  // of the whole clan
    (int) step,
    (int) ammo,
    (int64_t) timeBuilding,
    (bool) isDonationComplete,
    (int64_t) forceTimePerDayTime,      // these two only count once the donation is complete
    (int64_t) forceTimeAdsPerDayTime);

MESSAGE(ClanBuildOtherUserDonateArgs,
    (int) currentDonation,
    (int) step,
    (String) userId,
    (int) userAmmo);

MESSAGE(ClanBuildForceTimeSuccessArgs,
    (int) currentDonation,
    (int) step,
    (int64_t) forceTime,  // seconds saved
    (int64_t) timeBuilding,
    (int) dogTags);  // 0 when the player watched an ad instead

MESSAGE(ClanBuildOtherUserForceTimeeArgs,
    (int64_t) currentTimeBuilding,
    (int) step,
    (String) forceUserId,
    (int64_t) forceUserTime);  // seconds saved

MESSAGE(ClanBuildBuildingCompleteSuccessArgs,
    (int) indexBuild,
    (int64_t) rewardDailyTime);  // the reward can be had from then on

MESSAGE(GetClanBuildRewardSuccessArgs,
    (int) buildIndex,
    (int64_t) rewardDailyTime,
    (Ref<GetRewardChestArgs>) chestLoot);

}
