#pragma once
#include "client/deck/special/deck_with_nation_window.h"

namespace Kestrova::Client {

// The deck for a raid, from the cards that the raid's rule allows.
class RaidDeckWindow : public DeckWithNationWindow {
public:
    CLASS(RaidDeckWindow, DeckWithNationWindow)
    NEEDS(
        (class RaidsDeckChecker*) _raidsDeckChecker,
        (class RaidParamsList*) _raidParamsList,
        (class RaidProfileController*) _raidProfileController)

    using DeckWithNationWindow::Show;
    void Show(String raidId, int raidStage);  // stages won; Show() takes the player's own raid
    void ShowWnd() override;

    // Puts together and saves a hand for who hasn't done it himself.
    void SetCorrectCardsInHand(String raidId, CardInfo::Nation nation);

protected:
    Cards HandOf(Nation nation) override;
    void ShowCardsOf(Nation nation) override;
    void SaveNation() override;
    void SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) override;
    void SetPanelCommander(CardType) override;  // tells of the raid instead

private:
    String _raidId;
    int _raidStage = 0;
};

}
