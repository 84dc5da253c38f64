#pragma once
#include "common/content/data_container.h"

namespace Kestrova::Client {

ENTRY(MetricContainerData,
    (String) idClass,  // the stat, by the name of its rule in client/deck/metrics/metric_rules.cpp
    (String) title,
    (List<const Picture*>) icons,  // the rule may show another than the first
    (bool) isPassive,     // of a commander's lasting effect
    (bool) isShownPopup);  // also in battle, by a long press on the card

// The rows of a card's statistics, in their order. The player's profile finds four of them by their number.
struct MetricContainer : DataContainer {
    DATA(MetricContainer, (const Picture*) iconDefault, (List<Ref<MetricContainerData>>) m_MetricReferenceData)
};

}
