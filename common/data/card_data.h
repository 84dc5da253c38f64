#pragma once
#include "common/data/card.h"

namespace Kestrova::Client {

// What the game knows of a type of card.
MESSAGE(CardData,
    (CardInfo::CardType) key,
    (CardInfo::CardRarity) cardRarity,
    (CardInfo::Nation) nation,
    (int) price,         // mobilisation points
    (int) deployTime,    // seconds
    (bool) isTactical,
    (String) deploySquadKey,  // empty, or the squad that a tactical card brings along
    (bool) isUsesTarget,      // dropped on a point of the arena, not on a lane
    (CardInfo::CardRarity) chestDropGroup,
    (bool) isCommander,
    (int) rankPlayerToOpenCard);  // the arena that unlocks it; below 0 it can't be had at all

}
