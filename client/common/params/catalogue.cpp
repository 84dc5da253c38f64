#include "framework/injection/catalogue.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/events/event_lists.h"
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"

namespace Kestrova::Client {

// Whatever keeps a table of the login.
CATALOGUE(Parameters) {
    Singleton<ArenasChallengeParamsList>();
    Singleton<BattlePassRewardsList>();
    Singleton<BattlePointsRewardList>();
    Singleton<BotsConfParamsController>();
    Singleton<CardCraftingParamsList>();
    Singleton<CardDataListController>();
    Singleton<CardRarityController>();
    Singleton<CardSlotMachineParamsController>();
    Singleton<CardToSquadController>();
    Singleton<ChestRangeDataController>();
    Singleton<ClanBuildParamsList>();
    Singleton<ClanParamsList>();
    Singleton<ClanWarParamsList>();
    Singleton<EmojiPacksListController>();
    Singleton<EventListController>();
    Singleton<GeneralPassiveEffectInspector>();
    Singleton<ImprovementGeneralListController>();
    Singleton<ImprovementSquadListController>();
    Singleton<ImprovementTacticalListController>();
    Singleton<LevelRewardParamsList>();
    Singleton<MenuParamsListController>();
    Singleton<OfferCommonParamsList>();
    Singleton<OfferSaleParamsList>();
    Singleton<OfferStarterParamsList>();
    Singleton<PiggyBankListController>();
    Singleton<RaidParamsList>();
    Singleton<RewardForUpdateController>();
    Singleton<TreasureParamsList>();
    Singleton<TryGermanDeckParamsList>();
    Singleton<TutorialParamsController>();
}

}
