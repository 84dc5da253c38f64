#include "client/deck/metrics/metric.h"
#include <cmath>
#include "base/log/log.h"
#include "client/deck/metrics/metric_type.h"

namespace Kestrova::Client {

Metric::Metric() = default;
Metric::~Metric() = default;

bool Metric::CheckMetricMain(Ref<CardData> cardInfo, int cardLevel) {
    _cardInfo = cardInfo;
    _cardLevel = cardLevel;
    return type->SetMetricMain(cardInfo, cardLevel);
}

bool Metric::CheckMetricAdd(Ref<CardData> cardInfo, int cardLevel) { return type->SetMetricAdd(cardInfo, cardLevel); }

void Metric::InfoBtnClick() {
    if (_cardInfo) type->InfoBtnClick(_cardInfo, _cardLevel);
}

void Metric::SetMetricMain(const MetricMain& main) {
    metricMain = main;
    description->text = main.description;
    SetActiveInfoBtn(main.isShowInfoButton);
}

bool Metric::SetMetricAdd(const MetricAdd& add) {
    bool isChange = std::abs(add.count - metricMain.count) > 0.001f;
    if (isChange) {
        metricAdd = add;
        addText->text = add.add;
    }
    SetUpgradeShown(isChange);
    return isChange;
}

void Metric::SetUpgradeShown(bool isShown) {
    addText->object->SetActive(isShown);
    onePlateUpgrade->SetActive(isShown);
}

void Metric::SetIcon(int index) {
    auto& icons = metricContainerData->icons;
    if (index < icons.Count()) return SetIcon(icons[index]);
    Log::Debug("Metric [SetIcon]  not such icon in mertic " + object->name + " index icon " + std::to_string(index));
}

void Metric::SetColorBack(int position) {
    indexMetric = position;
    back->color = Color(1, 1, 1, position / 2 % 2 ? 0.2f : 0.6f);
}

void Metric::SetSizeDescription(float width) {
    description->object->rectangle->SetSize({width, description->object->rectangle->Size().y});
}

}
