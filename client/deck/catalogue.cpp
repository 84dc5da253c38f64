#include "framework/injection/catalogue.h"
#include "client/deck/card_info_window.h"
#include "client/deck/card_text_info.h"
#include "client/deck/deck_controller.h"
#include "client/deck/metrics/general_passive_effect_metric.h"
#include "client/deck/metrics/metric_type.h"
#include "client/deck/metrics/metric_upgrade.h"
#include "client/deck/metrics/metric_window.h"

namespace Kestrova::Client {

CATALOGUE(Deck) {
    SceneObject<DeckController>();
    SceneObject<CardInfoWindow>();
    Component<CardTextInfo>();
    Component<CardTextInfoAnimator>();

    SceneObject<MetricWindow>();
    Component<MetricContent>();
    Component<Metric>();
    Component<AMetricType>();
    Component<MetricUpgrade>();
    Component<GeneralPassiveEffectMetric>();
}

}
