/*
 * Messages for a ranked season's time, its end with the player's new standing, and the loot of its
 * chest.
 */
#pragma once
#include "common/data/loot.h"
#include "common/data/statistics.h"

namespace Kestrova::Client {

// The ranked season of the arenas.
MESSAGE(GetArenasChallengeTimeArgs, (int64_t) arenasChallengeTime);
MESSAGE(ShowArenasChallengeTimeEndArgs,
    (bool) isReward,  // a season chest is due
    (bool) isSetNewRank,
    (int) rank,
    (String) arenaKey,
    (String) arenaKeyMax,
    (Ref<UserStatisticInfoFixed>) userStatistic,
    (int) battlePoints);
MESSAGE(ResetArenasChallengeTimeArgs, (int64_t) endArenasChallengeTime, (bool) isReward);
// The piggy bank's charge and cooldown come with the loot, as in the chest messages.
MESSAGE(OpenSeasonChestArgs,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);

}
