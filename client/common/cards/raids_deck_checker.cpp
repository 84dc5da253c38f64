#include "client/common/cards/raids_deck_checker.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/params/parameter_lists.h"
#include "common/data/raid.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

bool ARaidDeckChecker::CheckDeck(String raidId, List<CardType> cardsInHand) {
    for (auto card : cardsInHand)
        if (!CheckCard(raidId, card)) return false;
    return true;
}

bool ARaidDeckChecker::CheckCard(String raidId, CardType cardType) {
    auto card = _cardDataListController->GetCardByType(cardType);
    if (!card) return false;
    return card->isCommander || IsAllowed(*_raidParamsList->raidParams->raids[raidId]->raidDifferences, *card);
}

bool ARaidDeckChecker::IsHasComander(List<CardType> cardsInHand) {
    return _cardDataListController->HasCommander(cardsInHand);
}

bool DefaultRaidDeckChecker::CheckDeck(String, List<CardType> cardsInHand) {
    return cardsInHand.Count() >= _raidParamsList->raidParams->minCardsForRaid && IsHasComander(cardsInHand);
}

bool AllowedUnitTypesRaidDeckChecker::IsAllowed(const RaidDifferences& raid, const CardData& card) {
    if (card.isTactical) return raid.isTacticalAllowed;
    auto squadType = _cardToSquadController->GetSquadTypeByCardTypeString(NameOf(card.key));
    if (squadType == SquadInfo::SquadType::None) return false;
    auto* squad = _improvementSquadListController->improvementSquadList.Find(squadType);
    return squad && raid.unitTypes.Contains((*squad)->GetUnitType());
}

bool AllowedMinPriceCardsRaidDeckChecker::IsAllowed(const RaidDifferences& raid, const CardData& card) {
    return card.price >= raid.minPrice;
}

bool TacticalCardsRaidDeckChecker::IsAllowed(const RaidDifferences& raid, const CardData& card) {
    return card.isTactical == raid.isTacticalAllowed;
}

bool AllowedCardTypesRaidDeckChecker::IsAllowed(const RaidDifferences& raid, const CardData& card) {
    return !raid.cardTypes.Contains(card.key);
}

ARaidDeckChecker* RaidsDeckChecker::RuleOf(const String& raidId) {
    auto isOneOf = [&](std::initializer_list<const char*> names) {
        for (std::string name : names)
            if (raidId == name || raidId == name + "2" || raidId == name + "3") return true;
        return false;
    };
    if (isOneOf({"useOnlyVehicleSquads", "noUseVehicleSquads"})) return _allowedUnitTypesRaidDeckChecker;
    if (isOneOf({"noCardsLessPrice"})) return _allowedMinPriceCardsRaidDeckChecker;
    if (isOneOf({"useOnlyTactical", "useAllButTactical"})) return _tacticalCardsRaidDeckChecker;
    return nullptr;
}

bool RaidsDeckChecker::CheckDeck(String raidId, List<CardType> cardsInHand) {
    auto* rule = RuleOf(raidId);
    return _defaultRaidDeckChecker->CheckDeck(raidId, cardsInHand) && (!rule || rule->CheckDeck(raidId, cardsInHand));
}

bool RaidsDeckChecker::CheckCard(String raidId, CardType card) {
    auto* rule = RuleOf(raidId);
    return rule ? rule->CheckCard(raidId, card) : _defaultRaidDeckChecker->CheckCard(raidId, card);
}

}
