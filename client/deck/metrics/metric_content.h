#pragma once
#include "client/deck/metrics/metric.h"
#include "client/deck/upgrade_state.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The statistics of a card, a row each. Rows are made once; those that mean nothing for the card are put aside.
class MetricContent : public BaseBehaviour {
public:
    CLASS(MetricContent, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<SceneObject>) metricContainerShow,
        (Link<SceneObject>) metricContainerHide,
        (const Template*) metricPrf)

    void Init();
    void InitMetric();

    // The rows shown, in their order. Levels count from 0.
    std::vector<Metric*> Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState,
                              bool showPassive);
    void Hide();

    Metric* CreateMetric();
    void ShowMetric(Metric* metric);
    void HideMetric(Metric* metric);

private:
    std::vector<Metric*> _metrics;
};

// A row for each entry that the predicate takes, put aside for now. An entry whose rule is unknown is logged.
std::vector<Metric*> MakeMetrics(const MetricContainer& stats, const std::function<Metric*()>& create,
                                 const std::function<bool(const MetricContainerData&)>& takes);

}
