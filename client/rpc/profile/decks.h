#pragma once
#include "common/data/card.h"
#include "common/data/card_profile.h"
#include "common/data/deck.h"

namespace Kestrova::Client {

// Decks stand under their nation's name, in deck order; a deck's place there is its number everywhere else.
MESSAGE(SendDecksArgs,
    (Map<String, Ref<DecksDataShell>>) decks,
    (CardInfo::CardType) newCardInDeck,
    (CardInfo::CardType) oldCardInDeck);  // None when there was room
MESSAGE(SendNationCurrentDeckArgs, (Map<String, int>) nationCurrentDeck);
MESSAGE(SendCurrentNationArgs, (CardInfo::Nation) currentNation);
MESSAGE(SendCardIsNewFalseArgs, (CardInfo::CardType) cardType);
MESSAGE(UpdateCardsArgs, (Map<String, Ref<CardProfile>>) cards, (Map<String, Ref<DecksDataShell>>) decks);

}
