#pragma once
#include "client/deck/cards/card_visualizer.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Lets a card's tile show a card, and how far the player has come with it.
class CardLooks : public Object {
public:
    CLASS(CardLooks, Object)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (class CardRarityController*) _cardRarityController,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers)

    void Show(CardVisualizer& tile, CardInfo::CardType cardType) const;          // the card itself, nothing else
    void ShowProgress(CardVisualizer& tile, CardInfo::CardType cardType) const;  // how far the player's copies go
    void ShowOwned(CardVisualizer& tile, CardInfo::CardType cardType) const;     // both, and the player's level
    void FillProgress(CardVisualizer& tile, CardInfo::CardType cardType) const;  // which may be hidden just now
};

}
