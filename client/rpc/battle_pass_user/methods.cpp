#include "base/values/make_tables.h"
#include "client/rpc/battle_pass_user/messages.h"
#include "framework/rpc/method_table.h"

namespace Kestrova::Client {

MethodTable BattlePassUserMethods() {
    return {
        Method<EmptyArgs>(1, "getBattlePassInformation"),
        Method<GetBattlePassChestInfoArgs>(2, "getBattlePassChestInfo"),
        Method<GetBattlePassRewardArgs>(3, "getBattlePassReward"),
        Method<EmptyArgs>(4, "battlePassBuyNextLevel"),
        Method<EmptyArgs>(5, "getBattlePassSeasonTime"),
        Method<EmptyArgs>(6, "checkBattlePassSeason"),
        Method<EmptyArgs>(7, "cheaterIncMedals"),
        Method<EmptyArgs>(8, "cheaterNextLevel"),
        Method<SetBattlePassInformationArgs>(9, "SetBattlePassInformation"),
        Method<GetBattlePassRewardDoneArgs>(10, "GetBattlePassRewardDone"),
        Method<BuyNextLevelDoneArgs>(11, "BuyNextLevelDone"),
        Method<GetBattlePassSeasonTimeArgs>(12, "GetBattlePassSeasonTime"),
        Method<EmptyArgs>(13, "Reserved"),  // unknown to this client; without the line the rest of its frame were lost
        Method<BattlePassStartSeasonArgs>(14, "BattlePassStartSeason"),
        Method<EmptyArgs>(15, "BattlePassStopSeason"),
    };
}

}
