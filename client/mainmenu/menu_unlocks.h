#pragma once
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// How far the player has come, and what is open to him by that.
class MenuUnlocks : public Object {
public:
    CLASS(MenuUnlocks, Object)
    NEEDS(
        (class ClanParamsList*) _clanParamsList,
        (class ExpForLevelList*) _expForLevelList,
        (class LevelRewardParamsList*) _levelRewardParamsList,
        (class ProfileController*) _profileController)

    int Level() const;                 // as the player sees it, from 1
    bool IsOpen(String reward) const;  // what a level's reward opens, such as "unlock_events"; all that none does
    bool AreClansOpen() const;         // and friends with them
};

}
