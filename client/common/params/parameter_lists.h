#pragma once
#include "common/data/battle_pass.h"
#include "common/data/bots.h"
#include "common/data/card_slot_machine.h"
#include "common/data/clan.h"
#include "common/data/clan_building.h"
#include "common/data/clan_war.h"
#include "common/data/crafting.h"
#include "common/data/emoji_packs.h"
#include "common/data/menu_params.h"
#include "common/data/piggy_bank.h"
#include "common/data/raid.h"
#include "common/data/treasure.h"
#include "common/data/try_german_deck.h"
#include "common/data/tutorials.h"
#include "common/data/update_reward.h"
#include "common/lists/parameters.h"

namespace Kestrova::Client {

PARAMETERS(BotsConfParamsController, BotsConfParams, botsConfParams, SetBotsConfParams);
PARAMETERS(CardCraftingParamsList, CardCraftingParams, cardCraftingParams, SetCardCraftingParams);
PARAMETERS(CardSlotMachineParamsController, CardSlotMachineParams, cardSlotMachineParams, SetCardSlotMachineParams);
PARAMETERS(ClanBuildParamsList, ClanBuildParams, clanParamsData, SetClanBuildParams);
PARAMETERS(ClanParamsList, ClanParamsData, clanParamsData, SetClanParamsList);
PARAMETERS(ClanWarParamsList, ClanWarParams, clanParamsData, SetClanWarParams);
PARAMETERS(EmojiPacksListController, EmojiPacksParams, emojiPacksData, SetEmojiPacksList);
PARAMETERS(MenuParamsListController, MenuParamsList, menuParamsList, SetMenuParamsList);
PARAMETERS(PiggyBankListController, PiggyBankList, piggyBankData, SetPiggyBankList);
PARAMETERS(RaidParamsList, RaidParams, raidParams, SetRaidParams);
PARAMETERS(RewardForUpdateController, PatchUpdateDataClient, patchUpdateDataClient, SetPatchUpdateDataClient);
PARAMETERS(TreasureParamsList, TreasureParams, treasureParams, SetTreasureParams);
PARAMETERS(TryGermanDeckParamsList, TryGermanDeckParams, tryGermanDeckParams, SetTryGermanDeckParamsList);
PARAMETERS(TutorialParamsController, TutorialParams, tutorialParams, SetTutorialParams);

// The rewards of the running battle-pass season, which come with each season instead; none in between.
class BattlePassRewardsList : public Object {
public:
    CLASS(BattlePassRewardsList, Object)

    void SetBattlePassParams(Ref<Kestrova::Common::Data::BattlePassRewards> rewards) { BattlePassRewards = rewards; }
    bool IsValid() const { return bool(BattlePassRewards); }

    Ref<Kestrova::Common::Data::BattlePassRewards> BattlePassRewards;
};

}
