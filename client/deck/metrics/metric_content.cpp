#include "client/deck/metrics/metric_content.h"
#include "base/log/log.h"
#include "client/deck/metrics/metric_type.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

std::vector<Metric*> MakeMetrics(const MetricContainer& stats, const std::function<Metric*()>& create,
                                 const std::function<bool(const MetricContainerData&)>& takes) {
    std::vector<Metric*> metrics;
    for (auto& entry : stats.m_MetricReferenceData) {
        if (entry->idClass.IsNullOrEmpty() || !takes(*entry)) continue;
        auto* rule = MetricRule::Find(entry->idClass);
        if (!rule) {
            Log::Debug("нет скрипта/класса " + entry->idClass);
            continue;
        }
        auto* metric = create();
        metric->object->name = "Metric_" + entry->idClass;
        metric->SetMetricContainerData(entry);
        metric->SetIcon(entry->icons.IsEmpty() ? stats.iconDefault : entry->icons[0]);
        metric->SetText(Strings::Get(entry->title));
        metric->type = std::make_unique<AMetricType>(*rule);
        metric->type->Init(metric);
        metrics.push_back(metric);
    }
    return metrics;
}

void MetricContent::Init() {
    BuildUp();
    InitMetric();
}

void MetricContent::InitMetric() {
    if (!_metrics.empty()) return;
    _metrics = MakeMetrics(*_referencesContainers->metricContainer, [this] { return CreateMetric(); },
                           [](auto&) { return true; });
}

std::vector<Metric*> MetricContent::Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState,
                                         bool showPassive) {
    Hide();
    std::vector<Metric*> shown;
    for (auto* metric : _metrics) {
        if (metric->metricContainerData->isPassive != showPassive) continue;
        if (!metric->CheckMetricMain(cardInfo, currentLevel)) continue;
        metric->SetColorBack(int(shown.size()));
        ShowMetric(metric);
        bool grows = upgradeState == UpgradeStateCard::canUpgrade && metric->CheckMetricAdd(cardInfo, currentLevel);
        metric->SetIsNeedUpgradeInWindowUpgrade(grows);
        if (!grows) metric->HideMetricAdd();
        shown.push_back(metric);
    }
    return shown;
}

void MetricContent::Hide() {
    for (auto* metric : _metrics) HideMetric(metric);
}

Metric* MetricContent::CreateMetric() {
    return Scenes::Copy(metricPrf->Top(), metricContainerHide.Get())->Get<Metric>();
}
void MetricContent::ShowMetric(Metric* metric) { metric->object->SetParent(metricContainerShow.Get()); }
void MetricContent::HideMetric(Metric* metric) { metric->object->SetParent(metricContainerHide.Get()); }

}
