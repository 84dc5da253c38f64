#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// What leads from one card level to the next.
MESSAGE(CardRarityData,
    (int) countCardForNextLevel,
    (int) priceForNextLevel,  // ammo
    (int) pointsForUpgrade);   // experience that the player gains

// How cards of one rarity grow. A card holds as many copies as all levels take, and extraCards more.
MESSAGE(CardRarity,
    (List<Ref<CardRarityData>>) cardRarity,  // a card at the last entry is at its highest level
    (int) extraCards,
    (int) priceForOneExtraCard);  // ammo for every copy that is too many

}
