#pragma once
#include "base/values/list.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// The experience at which each player level begins. Levels count from 0 here and from 1 on the screen.
class ExpForLevelList : public Object {
public:
    CLASS(ExpForLevelList, Object)

    void Init(List<int64_t> experience) { expForLevel = experience.Copy(); }
    int GetLevelByExp(int64_t playerExp) const;
    int64_t GetExpirienceByLevel(int level) const { return expForLevel[level]; }
    int64_t GetExpBetweenLevels(int level) const;  // for the last level, all that leads up to it
    int64_t GetFullExpForNextLevel(int currentLevel) const;

    List<int64_t> expForLevel;
};

}
