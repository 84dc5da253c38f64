#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// A card of the player's collection.
struct CardProfile : Record {
    RECORD(CardProfile,
        (int) cardLevel,   // from 0
        (int) cardCount,   // copies towards the next level
        (bool) cardIsNew)  // until the player has looked at it

    void SetDefaults() { cardCount = 1; }
};

}
