#pragma once
#include <functional>
#include "client/deck/metrics/card_stats.h"
#include "client/deck/metrics/metric.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// How one stat follows from the tables. Both fill the type's row, and say whether there is anything to show.
struct MetricRule {
    using Ask = std::function<bool(AMetricType& type, const CardStats& card, int level)>;
    Ask main;  // what it is at this level, counted from 0
    Ask add;   // what the next level adds; without it never anything

    static const MetricRule* Find(const String& idClass);
};

// Works out one stat of a card for its row.
class AMetricType : public Object {
public:
    CLASS(AMetricType, Object)
    NEEDS(
        (class ImprovementTacticalListController*) _improvementTacticalListController,
        (class ImprovementGeneralListController*) _improvementGeneralList,
        (class CardDataListController*) _cardDataListController,
        (class CardToSquadController*) _cardToSquadController,
        (class ImprovementSquadListController*) _improvementSquadListController,
        (Reference<class DeckController>) _deckController,
        (Reference<class ReferencesContainers>) _referencesContainers)

    AMetricType() = default;
    explicit AMetricType(const MetricRule& rule);
    void Init(Metric* metric) { d_Metric = metric; }

    bool SetMetricMain(Ref<CardData> cardInfo, int cardLevel);
    bool SetMetricAdd(Ref<CardData> cardInfo, int cardLevel);
    void InfoBtnClick(Ref<CardData> cardInfo, int cardLevel);  // shows the squads that this card's squad brings

    CardStats StatsOf(Ref<CardData> card) const;
    SquadInfo::SquadType GetSquadTypeFromTacticalCard(Ref<CardData> card) const;
    // The level of the squad that a tactical card lands, counted from 1; -1 when it lands none.
    int GetSquadLevelFromTacticalCard(Ref<CardData> card, int levelTacticalCard) const;
    Ref<CardData> SpawnedCard(const CardStats& card) const;  // whose squad this card's squad sends out, or none
    String NameOf(Ref<CardData> card) const;

    Metric* d_Metric = nullptr;

private:
    const MetricRule* rule = nullptr;
};

}
