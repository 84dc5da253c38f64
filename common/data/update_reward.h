#pragma once
#include "common/data/chest.h"

namespace Kestrova::Client {

// What the player gets for installing the newest version.
MESSAGE(PatchUpdateDataClient,
    (String) patchUpdateId,
    (ChestType) chestType,
    (int) dogTags);

MESSAGE(RewardForUpdateProfile,
    (int64_t) appInstallTime,
    (String) idUpdate,  // empty when there is nothing to announce
    (bool) rewardReceived,
    (int) levelChestSeason);

}
