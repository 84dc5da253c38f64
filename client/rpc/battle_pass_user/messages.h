#pragma once
#include "common/data/battle_pass.h"
#include "common/data/chest.h"

namespace Kestrova::Client {

struct SetBattlePassInformationArgs : Record {
    RECORD(SetBattlePassInformationArgs,
        (int) season,  // that of the player's progress
        (String) seasonHashId,
        (int) globalSeason,  // the one that runs now; -1 for none
        (String) globalSeasonHashId,
        (int) currentMedals,
        (Map<String, Ref<BattlePassRewardGetDone>>) rewardFromLevelMap,  // under the level's number
        (Ref<BattlePassRewards>) battlePassRewards)
    RETIRED(7)
};

MESSAGE(BattlePassStartSeasonArgs,
    (int) season,  // from 0
    (String) seasonHashId,
    (int64_t) timeEnd,
    (Ref<BattlePassRewards>) battlePassRewards);
MESSAGE(GetBattlePassSeasonTimeArgs, (int64_t) seasonTimeEnd, (int) globalSeason, (String) globalSeasonHashId);

MESSAGE(GetBattlePassRewardArgs, (int) slot, (bool) isFree);  // slot is the level
MESSAGE(GetBattlePassRewardDoneArgs, (int) slot, (bool) isFree);
MESSAGE(GetBattlePassChestInfoArgs, (ChestType) chestType);
MESSAGE(BuyNextLevelDoneArgs, (int) currentMedals);

}
