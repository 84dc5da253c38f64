#pragma once
#include "client/common/cards/card_rarity.h"
#include "common/data/card.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// How the cards of each rarity grow. The tables are its own: the login's may change afterwards.
class CardRarityController : public Object {
public:
    CLASS(CardRarityController, Object)

    void SetCardRarity(Map<CardInfo::CardRarity, Ref<CardRarity>> rarities);

    Map<CardInfo::CardRarity, Ref<CardRarity>> cardRarity;
};

}
