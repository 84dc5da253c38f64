#pragma once
#include "common/content/data_container.h"

namespace Kestrova::Client {

// The rows of a card's statistics.
struct MetricContainer : DataContainer { DATA(MetricContainer) };

}
