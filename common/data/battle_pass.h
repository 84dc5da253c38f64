#pragma once
#include "common/data/chest.h"
#include "common/data/reward.h"

namespace Kestrova::Common::Data {

MESSAGE(BattlePassRewardSlot,
    (int) dogTags,
    (ChestType) chestType,
    (Ref<ChestData>) chestData,
    (List<Ref<RewardPowerCards>>) powerCards,
    (String) uniqueReward);  // "emoji", "chest_speedup", "start" or "gold_name"
bool CanBeTaken(const BattlePassRewardSlot& reward);  // not the season's start, which is only told of, nor nothing
MESSAGE(BattlePassRewardLevel,
    (Ref<BattlePassRewardSlot>) passSlot,
    (Ref<BattlePassRewardSlot>) freeSlot,
    (int) medals,         // reached with so many
    (int) priceLevelUp);  // dog tags for the next level
MESSAGE(BattlePassRewardTrophy, (int) ammo, (int) medals);

// The rewards of a season. Readers rely on the order of both maps.
MESSAGE(BattlePassRewards,
    (Map<String, Ref<BattlePassRewardLevel>>) rewardByLevelMap,   // by the level's number, in order
    (Map<String, Ref<BattlePassRewardTrophy>>) trophyBunkerMap);  // the steps after the last level, numbered on
MESSAGE(BattlePassRewardGetDone, (bool) isGetPassSlot, (bool) isGetFreeSlot);

// Where the player stands in the season.
struct BattlePassProfile : Shared {
    BattlePassProfile(int currentMedals, Map<int, Ref<BattlePassRewardGetDone>> taken);

    int currentMedals;
    Map<int, Ref<BattlePassRewardGetDone>> rewardFromLevelMap;  // by level, from 0; its own copies
};

}
