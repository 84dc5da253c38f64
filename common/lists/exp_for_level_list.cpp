#include "common/lists/exp_for_level_list.h"

namespace Kestrova::Client {

int ExpForLevelList::GetLevelByExp(int64_t playerExp) const {
    int level = 0;
    while (level + 1 < expForLevel.Count() && expForLevel[level + 1] <= playerExp) ++level;
    return level;
}

int64_t ExpForLevelList::GetExpBetweenLevels(int level) const {
    bool isLast = level + 1 >= expForLevel.Count();
    return isLast ? expForLevel[level] : expForLevel[level + 1] - expForLevel[level];
}

int64_t ExpForLevelList::GetFullExpForNextLevel(int currentLevel) const {
    return currentLevel >= 1 && currentLevel < expForLevel.Count() ? expForLevel[currentLevel] : 0;
}

}
