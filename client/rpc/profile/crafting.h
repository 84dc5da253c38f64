#pragma once
#include "common/data/card.h"

namespace Kestrova::Client {

// Shards buy a choice of cards; the chosen one becomes an offer for a time.
// No cards at all: the crafting failed.
MESSAGE(SetCardCraftingCardsForChooseArgs, (List<CardInfo::CardType>) cardsForChoose);
MESSAGE(ChooseCardCraftingCardTypeArgs, (CardInfo::CardType) chosenCard);
MESSAGE(ChooseCardCraftingTypeSuccessArgs,
    (CardInfo::CardType) offerCardType,
    (int) shardsCount,
    (int64_t) endOfferTime);

}
