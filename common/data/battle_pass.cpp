#include "common/data/battle_pass.h"

namespace Kestrova::Common::Data {

bool CanBeTaken(const BattlePassRewardSlot& reward) {
    if (reward.dogTags || reward.chestType != ChestType::None || !reward.powerCards.IsEmpty()) return true;
    if (reward.chestData && reward.chestData->totalCards) return true;  // a chest whose type only a later version knows
    return !reward.uniqueReward.IsNullOrEmpty() && reward.uniqueReward != "start";
}

BattlePassProfile::BattlePassProfile(int currentMedals, Map<int, Ref<BattlePassRewardGetDone>> taken)
    : currentMedals(currentMedals) {
    for (auto& [level, done] : taken) rewardFromLevelMap.Add(level, New<BattlePassRewardGetDone>(*done));
}

}
