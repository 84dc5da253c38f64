#include "client/init/login_tables.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/events/event_lists.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/rpc/profile/login_snapshot.h"
#include "common/keyed_by_member.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/exp_for_level_list.h"
#include "common/lists/powercards_exchange_params.h"
#include "common/lists/shop_list.h"
#include "common/required.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using SquadType = SquadInfo::SquadType;

// A table that makes no sense leaves the old one in place, and the others still come. One that is missing says that
// there is no such offer any more.
template <class Keeper, class Set, class Table> static void Replace(Keeper* keeper, Set set, const Table& table) {
    try {
        std::invoke(set, *keeper, table);
    } catch (const std::exception& fault) {
        Log::Error("[HandlingResponses] Nothing new for {0}: {1}", keeper->Table().name, fault.what());
    }
}

// The same for a table that the game can't do without: if it is missing, the old one stays, too.
template <class Keeper, class Set, class Table> static void Give(Keeper* keeper, Set set, const Table& table) {
    Replace(keeper, [&](Keeper& keeper, const Table& table) {
        if constexpr (requires { Require(table); }) Require(table);
        std::invoke(set, keeper, table);
    }, table);
}

static Map<CardType, SquadType> SquadsOfCards(const Map<String, String>& names) {
    Map<CardType, SquadType> squads;
    for (auto& [card, name] : KeyedByMember<CardType>(
             names, "[HandlingResponses][Error-3] Not found cardType {0} in Enum on client")) {
        SquadType squad;
        if (TryParse(name, squad)) squads.Add(card, squad);
        else Log::Error("[HandlingResponses][Error-0] Not found squadType {0} in Enum on client", name);
    }
    return squads;
}

void LoginTables::Fill(const GetProfileServerArgs& login) {
    Give(squads, &ImprovementSquadListController::SetImprovementSquadList, login.improvementSquad);
    Give(tacticals, &ImprovementTacticalListController::SetImprovementTacticalList, login.improvementTactical);
    Give(generals, &ImprovementGeneralListController::SetImprovementGeneralList, login.improvementGeneral);
    Give(battlePointsRewards, &BattlePointsRewardList::SetBattlePointsRewardData, login.battlePointsRewardDataList);
    Give(clans, &ClanParamsList::SetClanParamsList, login.clanParamsData);
    Give(clanWar, &ClanWarParamsList::SetClanWarParams, login.clanWarParams);
    Give(raids, &RaidParamsList::SetRaidParams, login.raidParams);
    Give(treasures, &TreasureParamsList::SetTreasureParams, login.treasureParams);
    Give(cards, &CardDataListController::SetCardData, login.cardData);
    Replace(trialDeck, &TryGermanDeckParamsList::SetTryGermanDeckParamsList, login.tryGermanDeckParams);
    Replace(commonOffers, &OfferCommonParamsList::SetParamsList, login.offerCommonParams);
    Replace(saleOffers, &OfferSaleParamsList::SetParamsList, login.offerSaleParams);
    Replace(starterOffers, &OfferStarterParamsList::SetParamsList, login.offerStarterParams);
    Replace(arenasChallenge, &ArenasChallengeParamsList::SetParamsList, login.arenasChallengeParams);
    Give(menu, &MenuParamsListController::SetMenuParamsList, login.menuParamsList);
    Give(cardCrafting, &CardCraftingParamsList::SetCardCraftingParams, login.cardCraftingParams);
    Give(powerCards, &PowercardsExchangeParams::SetExchangeDataList, login.powercardsExchangeData);
    Give(cardSquads, &CardToSquadController::SetCardToSquad, SquadsOfCards(login.cardToSquad));
    Give(cardRarities, &CardRarityController::SetCardRarity, KeyedByMember<CardInfo::CardRarity>(
        login.cardRarity, "[HandlingResponses][Error-0] Not found cardRarity {0} in Enum on client"));
    Give(levels, &ExpForLevelList::Init, login.expForLevelList);
    Give(shop, &ShopList::Init, login.shopListData);
    Give(arenas, &ArenasInfoList::Init, login.arenasInfoList);
    Give(events, &EventListController::SetEventList, login.listEventArenaData);
    Give(chests, [](auto& keeper, auto& all) {
        keeper.SetChestRangeDataController(all->chestRangeData, all->clanChestData, all->piggyBankChestData);
    }, login.chestRangeParams);
    Replace(piggyBank, &PiggyBankListController::SetPiggyBankList, login.piggyBankList);
    Replace(updateRewards, &RewardForUpdateController::SetPatchUpdateDataClient, login.patchUpdateDataClient);
    Give(cardSlotMachine, &CardSlotMachineParamsController::SetCardSlotMachineParams, login.cardSlotMachineParams);
    Give(tutorial, &TutorialParamsController::SetTutorialParams, login.tutorialParams);
    Give(bots, &BotsConfParamsController::SetBotsConfParams, login.botsConfParams);
}

void LoginTables::FillOnce(const GetProfileServerArgs& login) {
    Give(clanBuildings, &ClanBuildParamsList::SetClanBuildParams, login.clanBuildParams);
    Give(levelRewards, &LevelRewardParamsList::SetLevelRewardData, login.levelRewardElementParam);
    Give(emojiPacks, &EmojiPacksListController::SetEmojiPacksList, login.emojiPacksParams);
}

}
