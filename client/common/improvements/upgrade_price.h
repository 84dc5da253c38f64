#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// What the next level of a card costs, and whether the player can pay it.
struct UpgradePriceForMetric : Shared {
    int price = 0;
    bool inCanUpgrade = false;
};

}
