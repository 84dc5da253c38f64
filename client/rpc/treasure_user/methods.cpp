#include "base/values/make_tables.h"
#include "client/rpc/treasure_user/messages.h"
#include "framework/rpc/method_table.h"

namespace Kestrova::Client {

RECORD_TABLES(AddQuestTreasureGetAmmoArgs)  // which no method carries

MethodTable TreasureUserMethods() {
    return {
        Method<EmptyArgs>(1, "getTreasureInformation"),
        Method<GetTreasureRewardArgs>(2, "getTreasureReward"),
        Method<EmptyArgs>(3, "endResetTreasureBattleTimer"),
        Method<SaveFirstTreasureDeckArgs>(4, "saveFirstTreasureDeck"),
        Method<SetNewNationTreasureBattleArgs>(5, "setNewNationTreasureBattle"),
        Method<SetNewCardsInHandTreasureBattleArgs>(6, "setNewCardsInHandTreasureBattle"),
        Method<EmptyArgs>(7, "getRewardChestInfo"),
        Method<SetTreasureInformationArgs>(8, "SetTreasureInformation"),
        Method<ReceiveTreasureRewardArgs>(9, "ReceiveTreasureReward"),
        Method<ResetTreasureBattleTimerArgs>(10, "ResetTreasureBattleTimer"),
        Method<SetTreasureBattlesArgs>(11, "SetTreasureBattles"),
        Method<GameResultTreasureBattleArgs>(12, "GameResultTreasureBattle"),
    };
}

}
