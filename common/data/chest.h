#pragma once
#include "common/data/limits.h"

namespace Kestrova::Common::Data {

ENUM(ChestType,
    Tutorial, Free, Glory, Warlord, Soldier, Veteran, Arsenal, Superior, Heroic, EventBP, ClanBP, Mulligan, Resolve,
    PiggyBank, EventRates, EventAlps, Season, Raid, Treasure)

// What a chest of a kind can hold.
MESSAGE(ChestData,
    (int) ammo,
    (Ref<Client::LimitsMinMax>) ammoRange,
    (int) totalCards,
    (Ref<Client::DogTagsData>) dogTagsData,
    (Map<String, int>) percentOfDrop,
    (Map<String, int>) necessarilyDrop,  // cards that are sure to be in it, by rarity
    (Map<String, int>) chestLots,
    (Map<String, int>) chestLotsForChange,
    (Map<String, int>) chestLotsForChoice);

// One of the player's places for a chest.
struct ChestSlot : Record {
    RECORD(ChestSlot,
        (int) slotNumber,       // 0 to 3 in the chest menu, 4 the daily chest, 5 the glory chest
        (ChestType) chestType,  // None: the slot is empty
        (int64_t) timeToOpen,   // -1: still locked
        (int64_t) autoTimeToOpen,
        (int) totalTime,  // seconds
        (int) openCost,   // dog tags to open it at once
        (int) arena,
        (bool) isSpeedUp,
        (int64_t) timeSpeedUp,  // seconds that one speed-up saves; 0 for no speed-up
        (int) medalsToOpen)    // glory chest only

    void SetDefaults() { chestType = ChestType::Tutorial; }
};

// Chests in the shop.
MESSAGE(ChestPriceElement,
    (ChestType) chestType,
    (int) price);  // dog tags
MESSAGE(ChestShopDataElement,
    (int) key,  // number of the arena
    (List<Ref<ChestPriceElement>>) chestPriceElements);

}
