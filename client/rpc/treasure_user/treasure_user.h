#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Kestrova::Client {

// The treasure hunts, as the server tells of them. Screens listen to TreasureProfileController instead,
// which knows it all first.
class TreasureUser : public Object, public ClientRpc {
public:
    CLASS(TreasureUser, Object)
    HANDLERS(TreasureUser)

    RAISES(SetTreasureInformation, SetTreasureInformationArgs)
    RAISES(ReceiveTreasureReward, ReceiveTreasureRewardArgs)
    RAISES(ResetTreasureBattleTimer, ResetTreasureBattleTimerArgs)
    RAISES(SetTreasureBattles, SetTreasureBattlesArgs)
    RAISES(GameResultTreasureBattle, GameResultTreasureBattleArgs)
};

}
