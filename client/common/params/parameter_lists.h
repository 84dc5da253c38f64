#pragma once
#include "client/common/params/parameters.h"
#include "common/data/battle_pass.h"
#include "common/data/clan.h"
#include "common/data/clan_building.h"
#include "common/data/clan_war.h"
#include "common/data/crafting.h"
#include "common/data/raid.h"
#include "common/data/treasure.h"

namespace Kestrova::Client {

PARAMETERS(ClanParamsList, Ref<ClanParamsData>, clanParamsData, SetClanParamsList);
PARAMETERS(ClanWarParamsList, Ref<ClanWarParams>, clanParamsData, SetClanWarParams);
PARAMETERS(ClanBuildParamsList, Ref<ClanBuildParams>, clanParamsData, SetClanBuildParams);
PARAMETERS(CardCraftingParamsList, Ref<CardCraftingParams>, cardCraftingParams, SetCardCraftingParams);
PARAMETERS(RaidParamsList, Ref<RaidParams>, raidParams, SetRaidParams);
PARAMETERS(TreasureParamsList, Ref<TreasureParams>, treasureParams, SetTreasureParams);

// The rewards of the running battle-pass season; none between seasons.
class BattlePassRewardsList : public Object {
public:
    CLASS(BattlePassRewardsList, Object)

    void SetBattlePassParams(Ref<Kestrova::Common::Data::BattlePassRewards> rewards) { BattlePassRewards = rewards; }
    bool IsValid() const { return bool(BattlePassRewards); }

    Ref<Kestrova::Common::Data::BattlePassRewards> BattlePassRewards;
};

}
