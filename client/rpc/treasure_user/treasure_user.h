#pragma once
#include "framework/rpc/handlers.h"

namespace Kestrova::Client {

// The treasure hunts, as the server tells of them. Screens listen to TreasureProfileController instead,
// which knows it all first.
class TreasureUser : public ClientRpc {
public:
    HANDLERS(TreasureUser)

    RAISES(SetTreasureInformation, SetTreasureInformationArgs)
    RAISES(ReceiveTreasureReward, ReceiveTreasureRewardArgs)
    RAISES(ResetTreasureBattleTimer, ResetTreasureBattleTimerArgs)
    RAISES(SetTreasureBattles, SetTreasureBattlesArgs)
    RAISES(GameResultTreasureBattle, GameResultTreasureBattleArgs)
};

}
