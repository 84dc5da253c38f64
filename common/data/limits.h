#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// A range of whole numbers, both ends included.
MESSAGE(LimitsMinMax, (int) min, (int) max);

// The dog tags that a chest may hold.
MESSAGE(DogTagsData,
    (int) percentOfDrop,
    (Ref<LimitsMinMax>) limitsMinMax);

}
