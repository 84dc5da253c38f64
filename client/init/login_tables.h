#pragma once
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

class ArenasChallengeParamsList;
class ArenasInfoList;
class BattlePointsRewardList;
class BotsConfParamsController;
class CardCraftingParamsList;
class CardDataListController;
class CardRarityController;
class CardSlotMachineParamsController;
class CardToSquadController;
class ChestRangeDataController;
class ClanBuildParamsList;
class ClanParamsList;
class ClanWarParamsList;
class EmojiPacksListController;
class EventListController;
class ExpForLevelList;
class ImprovementGeneralListController;
class ImprovementSquadListController;
class ImprovementTacticalListController;
class LevelRewardParamsList;
class MenuParamsListController;
class OfferCommonParamsList;
class OfferSaleParamsList;
class OfferStarterParamsList;
class PiggyBankListController;
class PowercardsExchangeParams;
class RaidParamsList;
class RewardForUpdateController;
class ShopList;
class TreasureParamsList;
class TryGermanDeckParamsList;
class TutorialParamsController;
struct GetProfileServerArgs;

// Hands the game's tables, which the server sends with the login, to the services that keep them.
class LoginTables : public Object {
public:
    CLASS(LoginTables, Object)
    NEEDS(
        (ArenasChallengeParamsList*) arenasChallenge,
        (ArenasInfoList*) arenas,
        (BattlePointsRewardList*) battlePointsRewards,
        (BotsConfParamsController*) bots,
        (CardCraftingParamsList*) cardCrafting,
        (CardDataListController*) cards,
        (CardRarityController*) cardRarities,
        (CardSlotMachineParamsController*) cardSlotMachine,
        (CardToSquadController*) cardSquads,
        (ChestRangeDataController*) chests,
        (ClanBuildParamsList*) clanBuildings,
        (ClanParamsList*) clans,
        (ClanWarParamsList*) clanWar,
        (EmojiPacksListController*) emojiPacks,
        (EventListController*) events,
        (ExpForLevelList*) levels,
        (ImprovementGeneralListController*) generals,
        (ImprovementSquadListController*) squads,
        (ImprovementTacticalListController*) tacticals,
        (LevelRewardParamsList*) levelRewards,
        (MenuParamsListController*) menu,
        (OfferCommonParamsList*) commonOffers,
        (OfferSaleParamsList*) saleOffers,
        (OfferStarterParamsList*) starterOffers,
        (PiggyBankListController*) piggyBank,
        (PowercardsExchangeParams*) powerCards,
        (RaidParamsList*) raids,
        (RewardForUpdateController*) updateRewards,
        (ShopList*) shop,
        (TreasureParamsList*) treasures,
        (TryGermanDeckParamsList*) trialDeck,
        (TutorialParamsController*) tutorial)

    void Fill(const GetProfileServerArgs& login);
    void FillOnce(const GetProfileServerArgs& login);  // those that a reconnection leaves as they are
};

}
