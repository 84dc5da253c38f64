#pragma once
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

class ClanParamsList;
class ExpForLevelList;
class LevelRewardParamsList;
class ProfileController;

// How far the player has come, and what is open to him by that.
class MenuUnlocks : public Object {
public:
    CLASS(MenuUnlocks, Object)
    NEEDS(
        (ClanParamsList*) _clanParamsList,
        (ExpForLevelList*) _expForLevelList,
        (LevelRewardParamsList*) _levelRewardParamsList,
        (ProfileController*) _profileController)

    int Level() const;                 // as the player sees it, from 1
    bool IsOpen(String reward) const;  // what a level's reward opens, such as "unlock_events"
    bool AreClansOpen() const;         // and friends with them
};

}
