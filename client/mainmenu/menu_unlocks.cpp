#include "client/mainmenu/menu_unlocks.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/lists/exp_for_level_list.h"

namespace Kestrova::Client {

int MenuUnlocks::Level() const {
    return _expForLevelList->GetLevelByExp(_profileController->profileData->experience) + 1;
}

bool MenuUnlocks::IsOpen(String reward) const {
    auto unlock = _levelRewardParamsList->GetById(reward);
    return !unlock || Level() >= unlock->level;
}

bool MenuUnlocks::AreClansOpen() const {
    return _profileController->profileData->GetUserStatistic(UserStatisticType::MaxBattlePoints) >=
           _clanParamsList->clanParamsData->battlePointsToOpen;
}

}
