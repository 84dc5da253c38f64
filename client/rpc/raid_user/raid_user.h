#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Kestrova::Client {

// The raids, as the server tells of them. Screens listen to RaidProfileController instead, which knows it all first.
class RaidUser : public Object, public ClientRpc {
public:
    CLASS(RaidUser, Object)
    HANDLERS(RaidUser)
    RaidUser();

    RAISES(SetRaidInformation, SetRaidInformationArgs)
    RAISES(ReceiveRaidStageReward, ReceiveRaidStageRewardArgs)
    RAISES(ReceiveRaidFinalReward, ReceiveRaidFinalRewardArgs)
    RAISES(GameResultRaidBattle, GameResultRaidBattleArgs)
    RAISES(ResetRaidBattleTimer, ResetRaidBattleTimerArgs)
    RAISES(SetRaidBattle, SetRaidBattleArgs)
};

}
