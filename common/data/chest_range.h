#pragma once
#include "common/data/chest.h"

namespace Kestrova::Client {

// The chests that an arena hands out, by the name of their type.
MESSAGE(ChestRangeData,
    (int) arenaKey,
    (Map<String, Ref<ChestData>>) chestData);

// What all chests hold. Clan and piggy bank have a chest for each level.
MESSAGE(ChestRangeParams,
    (List<Ref<ChestRangeData>>) chestRangeData,
    (List<Ref<ChestData>>) clanChestData,
    (List<Ref<ChestData>>) piggyBankChestData,
    (List<Ref<ChestData>>) eventAlpsChestData,
    (List<Ref<ChestData>>) eventLeagueChestData,
    (List<Ref<ChestData>>) raidChestData,
    (List<Ref<ChestData>>) treasureChestData);

}
