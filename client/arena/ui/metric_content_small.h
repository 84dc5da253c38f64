#pragma once
#include "common/base_behaviour.h"
#include "common/data/card_data.h"
#include "engine/scenes/template.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class Metric;

// A card's most important statistics at the player's level; green is what the commander in his hand improves.
class MetricContentSmall : public BaseBehaviour {
public:
    CLASS(MetricContentSmall, BaseBehaviour)
    NEEDS(
        (class CardRarityController*) _cardRarityController,
        (class GeneralPassiveEffectInspector*) _inspector,
        (class ImprovementGeneralListController*) _improvementGeneralListController,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class PlayerController>) _playerController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<SceneObject>) metricContainerShow,
        (Link<SceneObject>) metricContainerHide,
        (const Template*) metricPrf)

    std::vector<Metric*> Show(Ref<CardData> cardData);  // the rows that mean something for the card
    void Hide();

private:
    void Init();  // when the first card is shown
    int LevelOf(const CardData& card) const;  // from 0
    void AddCommander(Metric& metric, Ref<CardData> card);

    std::vector<Metric*> _metrics;
};

}
