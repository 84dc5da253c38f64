#pragma once
#include "common/data/card.h"
#include "common/data/card_profile.h"
#include "common/data/deck.h"
#include "common/data/shop.h"

namespace Kestrova::Common::Data {

struct RentedCard : Record {
    RECORD(RentedCard,
        (Ref<PlayerShopCardsElement>) cardElement,
        (int64_t) rentalEndTime,
        (bool) isInDeck,
        (CardInfo::CardType) rentedCardChangeThisCard,
        (List<CardInfo::CardType>) rentedCardChangeThisCards,  // for each deck the card that comes back after it, or None
        (bool) playedThisCard,
        (bool) offerToBuy)  // the player was asked to keep it

    // The card whose place it takes comes back. If he puts that one back himself, the one that makes room for it does.
    void FollowExchange(int deck, CardInfo::CardType newCard, CardInfo::CardType oldCard) {
        auto type = cardElement ? cardElement->cardType : CardInfo::CardType::None;
        if (type == CardInfo::CardType::None || deck >= rentedCardChangeThisCards.Count()) return;
        auto& replaced = rentedCardChangeThisCards[deck];
        if (newCard == type || newCard == replaced) replaced = oldCard;
        if (oldCard == type) replaced = CardInfo::CardType::None;
    }
};

// What renting a card, or giving it back, leaves the player with.
MESSAGE(RentedCardData,
    (Map<String, Ref<Client::CardProfile>>) cards,
    (Map<String, Ref<DecksDataShell>>) decks,
    (Ref<RentedCard>) rentedCard);

}
