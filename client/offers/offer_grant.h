#pragma once
#include <functional>
#include "common/data/chest.h"
#include "common/data/loot.h"

namespace Kestrova::Client {

class OpenCrateWindow;

// What the server has granted for an offer. The profile has it already.
struct OfferGrant {
    int ammo = 0, dogTags = 0;
    std::vector<std::pair<ChestType, Ref<LootFromChestData>>> chests;

    // First the currencies, then each chest. The action runs when the player has seen all of it.
    void Show(OpenCrateWindow& window, std::function<void()> then) const;
};

}
