#pragma once
#include "framework/values/record.h"

namespace Kestrova::Client {

// The rows of a card's statistics.
MESSAGE(MetricContainer);

}
