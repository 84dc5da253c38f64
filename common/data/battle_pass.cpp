#include "common/data/battle_pass.h"

namespace Kestrova::Common::Data {

BattlePassProfile::BattlePassProfile(int currentMedals, Map<int, Ref<BattlePassRewardGetDone>> taken)
    : currentMedals(currentMedals) {
    for (auto& [level, done] : taken) rewardFromLevelMap.Add(level, New<BattlePassRewardGetDone>(*done));
}

}
