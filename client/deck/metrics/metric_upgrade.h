#pragma once
#include "client/deck/metrics/metric.h"

namespace Kestrova::Client {

// A stat that an upgrade has raised: it counts up from what it was.
class MetricUpgrade : public BaseBehaviour {
public:
    CLASS(MetricUpgrade, BaseBehaviour)
    FIELDS((Link<Image>) img, (Link<Text>) titleText, (Link<Text>) descriptionText, (Link<Text>) addText)

    void Show(const Metric& metric, bool withAnim);
    void Hide() { object->SetActive(false); }

private:
    Routine ShowMetric(float was, float now);
};

}
