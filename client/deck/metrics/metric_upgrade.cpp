#include "client/deck/metrics/metric_upgrade.h"
#include "base/text/format.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"

namespace Kestrova::Client {

void MetricUpgrade::Show(const Metric& metric, bool withAnim) {
    img->picture = metric.icon->picture;
    titleText->text = metric.title->text;
    descriptionText->text = metric.description->text;
    addText->text = metric.addText->text;
    object->SetActive(true);
    if (!object->IsActive()) return;
    if (withAnim) Sequence(this).Then(ScaleTo(object, 1.1f, 0.5f)).Then(ScaleTo(object, 1, 0.5f)).Start();
    Start(ShowMetric(metric.metricMain.count, metric.metricAdd.count));
}

Routine MetricUpgrade::ShowMetric(float was, float now) {
    for (int step = 0; step < 4; ++step) {
        co_await Seconds(0.1f);
        descriptionText->text = Format("{0:#.##}", was + (now - was) * 0.25f * step);
    }
    descriptionText->text = Format("{0:#.##}", now);
}

}
