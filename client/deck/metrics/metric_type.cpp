#include "client/deck/metrics/metric_type.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/deck/screen/deck_controller.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "framework/core.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using SquadType = SquadInfo::SquadType;

AMetricType::AMetricType(const MetricRule& rule) : rule(&rule) { Core::BuildUp(*this); }

bool AMetricType::SetMetricMain(Ref<CardData> cardInfo, int cardLevel) {
    return rule->main(*this, StatsOf(cardInfo), cardLevel);
}
bool AMetricType::SetMetricAdd(Ref<CardData> cardInfo, int cardLevel) {
    return rule->add && rule->add(*this, StatsOf(cardInfo), cardLevel);
}

void AMetricType::InfoBtnClick(Ref<CardData> cardInfo, int cardLevel) {
    if (auto spawned = SpawnedCard(StatsOf(cardInfo)))
        _deckController->ShowMetricWindow(spawned, cardLevel, _deckController->CanUpgrade(cardInfo->key),
                                          *d_Metric, NameOf(spawned));
}

CardStats AMetricType::StatsOf(Ref<CardData> card) const {
    CardStats stats{card};
    if (card->isCommander) {
        if (auto known = _improvementGeneralList->GetImprovementGeneralData(card->key)) stats.ofCommander = known;
        return stats;
    }
    if (card->isTactical) {
        if (auto known = _improvementTacticalListController->improvementTacticalList.Get(card->key))
            stats.ofTactical = known;
        stats.squad = GetSquadTypeFromTacticalCard(card);
    } else stats.squad = _cardToSquadController->cardToSquadListList.Get(card->key, SquadType::None);
    if (auto known = _improvementSquadListController->improvementSquadList.Get(stats.squad)) stats.ofSquad = known;
    return stats;
}

SquadType AMetricType::GetSquadTypeFromTacticalCard(Ref<CardData> card) const {
    auto tactical = _improvementTacticalListController->improvementTacticalList.Get(card->key);
    auto landed = card->isTactical && tactical ? tactical->GetSquadCardType() : CardType::None;
    if (!_cardDataListController->GetCardByType(landed)) return SquadType::None;
    auto squad = _cardToSquadController->cardToSquadListList.Get(landed, SquadType::None);
    return squad == SquadType::Base ? SquadType::None : squad;
}

int AMetricType::GetSquadLevelFromTacticalCard(Ref<CardData> card, int levelTacticalCard) const {
    auto tactical = _improvementTacticalListController->improvementTacticalList.Get(card->key);
    if (!card->isTactical || !tactical || !tactical->tacticalDifferences) return -1;
    return AtLevel(levelTacticalCard, tactical->tacticalDifferences->levelSquad, -1);
}

Ref<CardData> AMetricType::SpawnedCard(const CardStats& card) const {
    return _cardDataListController->GetCardByType(card.ofSquad->GetSquadCardTypeSpawn());
}

String AMetricType::NameOf(Ref<CardData> card) const {
    return Strings::Get(_referencesContainers->cardContainer->GetCardContainerData(card->key)->cardName);
}

}
