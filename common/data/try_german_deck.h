#pragma once
#include "common/data/card.h"
#include "common/data/deck.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

MESSAGE(TryGermanDeckInfoPlayer, (CardInfo::Nation) nation);

MESSAGE(TryGermanDeckData,
    (Map<String, Ref<DeckLinkedData>>) cards,  // by nation; the window shows Germany's
    (Map<String, Ref<TryGermanDeckInfoPlayer>>) infoPlayer,
    (int) ammo,
    (int64_t) timerEndOfferTryGermanDeck,
    (int) battlePointsToOpen);

// The German deck that a new player may try in one battle.
MESSAGE(TryGermanDeckParams, (Ref<TryGermanDeckData>) tryGermanDeckData);

MESSAGE(TryGermanDeckProfile,
    (TryGermanDeckInfo::TryGermanDeckState) tryGermanDeckState,
    (int64_t) endOfferTime);

}
