#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Kestrova::Client {

// The battle pass, as the server tells of it. The rewards themselves arrive at Profile.
class BattlePassUser : public Object, public ClientRpc {
public:
    CLASS(BattlePassUser, Object)
    HANDLERS(BattlePassUser)

    RAISES(SetBattlePassInformation, SetBattlePassInformationArgs)
    RAISES(GetBattlePassRewardDone, GetBattlePassRewardDoneArgs)
    RAISES(BuyNextLevelDone, BuyNextLevelDoneArgs)
    RAISES(GetBattlePassSeasonTime, GetBattlePassSeasonTimeArgs)
    RAISES(BattlePassStartSeason, BattlePassStartSeasonArgs)
    RAISES(BattlePassStopSeason)
};

}
