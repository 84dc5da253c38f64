#pragma once
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

struct GetProfileServerArgs;

// Hands the game's tables, which the server sends with the login, to the services that keep them.
class LoginTables : public Object {
public:
    CLASS(LoginTables, Object)
    NEEDS(
        (class ArenasChallengeParamsList*) arenasChallenge,
        (class ArenasInfoList*) arenas,
        (class BattlePointsRewardList*) battlePointsRewards,
        (class BotsConfParamsController*) bots,
        (class CardCraftingParamsList*) cardCrafting,
        (class CardDataListController*) cards,
        (class CardRarityController*) cardRarities,
        (class CardSlotMachineParamsController*) cardSlotMachine,
        (class CardToSquadController*) cardSquads,
        (class ChestRangeDataController*) chests,
        (class ClanBuildParamsList*) clanBuildings,
        (class ClanParamsList*) clans,
        (class ClanWarParamsList*) clanWar,
        (class EmojiPacksListController*) emojiPacks,
        (class EventListController*) events,
        (class ExpForLevelList*) levels,
        (class ImprovementGeneralListController*) generals,
        (class ImprovementSquadListController*) squads,
        (class ImprovementTacticalListController*) tacticals,
        (class LevelRewardParamsList*) levelRewards,
        (class MenuParamsListController*) menu,
        (class OfferCommonParamsList*) commonOffers,
        (class OfferSaleParamsList*) saleOffers,
        (class OfferStarterParamsList*) starterOffers,
        (class PiggyBankListController*) piggyBank,
        (class PowercardsExchangeParams*) powerCards,
        (class RaidParamsList*) raids,
        (class RewardForUpdateController*) updateRewards,
        (class ShopList*) shop,
        (class TreasureParamsList*) treasures,
        (class TryGermanDeckParamsList*) trialDeck,
        (class TutorialParamsController*) tutorial)

    void Fill(const GetProfileServerArgs& login);
    void FillOnce(const GetProfileServerArgs& login);  // those that a reconnection leaves as they are
};

}
