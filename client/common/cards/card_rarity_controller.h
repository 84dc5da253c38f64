#pragma once
#include "common/data/card.h"
#include "common/data/card_rarity.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// How the cards of each rarity grow. The tables are its own: the login's may change afterwards.
class CardRarityController : public Object {
public:
    CLASS(CardRarityController, Object)

    void SetCardRarity(Map<CardInfo::CardRarity, Ref<CardRarity>> rarities);
    // What a card of this level needs to rise. At its last level that is the last entry, which leads nowhere.
    Ref<CardRarityData> NextLevel(CardInfo::CardRarity rarity, int level) const {
        auto& levels = cardRarity[rarity]->cardRarity;
        return levels[std::min(level, levels.Count() - 1)];
    }

    Map<CardInfo::CardRarity, Ref<CardRarity>> cardRarity;
};

}
