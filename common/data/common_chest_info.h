#pragma once
#include "common/data/limits.h"

namespace Kestrova::Client {

// What a chest holds, as told before it is bought or opened.
MESSAGE(CommonChestInfo,
    (int) ammo,  // from 1 on shown in place of the range
    (Ref<LimitsMinMax>) ammoRange,
    (Ref<LimitsMinMax>) dogTagsRange,
    (Map<String, int>) necessaryDrop,  // cards that are sure to be in it, by rarity
    (int) totalCard);

}
