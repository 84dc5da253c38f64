#pragma once
#include "client/deck/special/deck_with_nation_window.h"

namespace Kestrova::Common::Data { struct TreasureDeck; }

namespace Kestrova::Client {

// The deck for the treasure hunt, which begins as a copy of the main decks.
class TreasureDeckWindow : public DeckWithNationWindow {
public:
    CLASS(TreasureDeckWindow, DeckWithNationWindow)

    void ShowWnd() override;
    void SaveFirstTreasureDeck();

protected:
    Cards HandOf(Nation nation) override;
    void ShowCardsOf(Nation nation) override;
    void SaveNation() override;
    void SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) override;
    void SetPanelCommander(CardType cardComander) override;

private:
    TreasureDeck& Deck() const;
    Cards MainDeckOf(Nation nation) const;  // without what is only lent
};

}
