#pragma once
#include "common/data/card.h"
#include "common/data/card_profile.h"
#include "common/data/deck.h"
#include "common/data/shop.h"

namespace Kestrova::Common::Data {

MESSAGE(RentedCard,
    (Ref<PlayerShopCardsElement>) cardElement,
    (int64_t) rentalEndTime,
    (bool) isInDeck,
    (CardInfo::CardType) rentedCardChangeThisCard,
    (List<CardInfo::CardType>) rentedCardChangeThisCards,  // for each deck the card whose place it took, or None
    (bool) playedThisCard,
    (bool) offerToBuy);  // the player was asked to keep it

// What renting a card, or giving it back, leaves the player with.
MESSAGE(RentedCardData,
    (Map<String, Ref<Client::CardProfile>>) cards,
    (Map<String, Ref<DecksDataShell>>) decks,
    (Ref<RentedCard>) rentedCard);

}
