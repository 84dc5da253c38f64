#include "base/values/make_tables.h"
#include "client/rpc/raid_user/messages.h"
#include "framework/rpc/method_table.h"

namespace Kestrova::Client {

RECORD_TABLES(GetRaidStageRewardArgs, GetRaidFinalRewardArgs)  // which no method carries

MethodTable RaidUserMethods() {
    return {
        Method<EmptyArgs>(1, "getRaidInformation"),
        Method<EmptyArgs>(2, "getRaidStageReward"),
        Method<EmptyArgs>(3, "getRaidFinalReward"),
        Method<EmptyArgs>(4, "endResetRaidBattleTimer"),
        Method<SetNewCardsInHandRaidBattleArgs>(5, "setNewCardsInHandRaidBattle"),
        Method<SetNewNationRaidBattleArgs>(6, "setNewNationRaidBattle"),
        Method<ShowCommonRaidChestInfoArgs>(7, "showCommonRaidChestInfo"),
        Method<SetRaidInformationArgs>(8, "SetRaidInformation"),
        Method<ReceiveRaidStageRewardArgs>(9, "ReceiveRaidStageReward"),
        Method<ReceiveRaidFinalRewardArgs>(10, "ReceiveRaidFinalReward"),
        Method<GameResultRaidBattleArgs>(11, "GameResultRaidBattle"),
        Method<ResetRaidBattleTimerArgs>(12, "ResetRaidBattleTimer"),
        Method<SetRaidBattleArgs>(13, "SetRaidBattle"),
    };
}

}
