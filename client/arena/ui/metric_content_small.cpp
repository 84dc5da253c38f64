#include "client/arena/ui/metric_content_small.h"
#include <cmath>
#include "base/text/format.h"
#include "base/text/number.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/deck/metrics/metric_content.h"
#include "common/content/references_containers.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

constexpr float WidthOfOne = 152, WidthOfSeveral = 282;
constexpr Color Usual(1, 1, 1), Improved(0, 1, 0);

void MetricContentSmall::Init() {
    BuildUp();
    _metrics = MakeMetrics(*_referencesContainers->metricContainer,
                           [this] { return Scenes::Copy(metricPrf->Top(), metricContainerHide)->Get<Metric>(); },
                           [](auto& entry) { return entry.isShownPopup; });
}

int MetricContentSmall::LevelOf(const CardData& card) const {
    auto owned = _playerController->OwnCard(card.key);
    if (!owned) return 0;
    int levels = _cardRarityController->cardRarity[card.cardRarity]->cardRarity.Count();
    return std::min(owned->cardLevel, levels - 1);
}

std::vector<Metric*> MetricContentSmall::Show(Ref<CardData> cardData) {
    if (_metrics.empty()) Init();
    int level = LevelOf(*cardData);
    std::vector<Metric*> shown;
    for (auto* metric : _metrics) {
        if (!metric->CheckMetricMain(cardData, level)) continue;
        metric->SetColorDescription(Usual);
        AddCommander(*metric, cardData);
        metric->SetActiveInfoBtn(false);
        metric->object->SetParent(metricContainerShow);
        shown.push_back(metric);
    }
    auto& box = *metricContainerShow->rectangle;
    box.SetSize({shown.size() == 1 ? WidthOfOne : WidthOfSeveral, box.Size().y});
    return shown;
}

void MetricContentSmall::AddCommander(Metric& metric, Ref<CardData> card) {
    auto& inHand = _bottomPanelView->cardCommanderVisualizer;
    auto value = ToNumber<float>(metric.description->text.Text());
    if (!inHand || !value || !_inspector->IsCardForPassiveEffect(inHand->cardInfo->key, card)) return;
    auto commander = _improvementGeneralListController->GetImprovementGeneralData(inHand->cardInfo->key);
    auto& stat = metric.metricContainerData->idClass;
    float now = *value;
    if (stat.Contains("Hitpoints")) now = std::nearbyint(now * (100 + commander->GetPowerUpHp())) / 100;
    else if (stat.Contains("RadiusAction")) now += commander->GetPowerUpRadiusAction();
    else if (stat.Contains("Speed") && commander->GetPowerUpSpeed() > 0) now *= commander->GetPowerUpSpeed();
    if (std::abs(now - *value) <= 0.001f) return;
    auto main = metric.metricMain;
    main.description = Format("{0}", now);
    metric.SetMetricMain(main);
    metric.SetColorDescription(Improved);
}

void MetricContentSmall::Hide() {
    for (auto* metric : _metrics) metric->object->SetParent(metricContainerHide);
}

}
