#pragma once
#include "client/deck/special/deck_window.h"

namespace Kestrova::Client {

// The hand for clan battles, from the cards that the clan war allows.
class ClanBattleDeckWindow : public DeckWindow {
public:
    CLASS(ClanBattleDeckWindow, DeckWindow)

    void ShowWnd() override;  // not without a clan war
    void OnEnabled() override;

protected:
    void SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) override;
};

}
