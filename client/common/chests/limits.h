#pragma once
#include "framework/values/record.h"

namespace Kestrova::Client {

// A range of whole numbers, both ends included.
struct LimitsMinMax : Record { RECORD(LimitsMinMax, (int) min, (int) max) };

// The dog tags that a chest may hold.
struct DogTagsData : Record {
    RECORD(DogTagsData,
        (int) percentOfDrop,
        (Ref<LimitsMinMax>) limitsMinMax)
};

}
