#pragma once
#include "client/deck/special/deck_window.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

class NationBtn;

// The editor of a deck that has a hand for each nation.
class DeckWithNationWindow : public DeckWindow {
public:
    CLASS(DeckWithNationWindow, DeckWindow)
    FIELDS(
        (List<Link<NationBtn>>) nationButton,
        (Link<Image>) lineImage,  // in the nation's colour, as is the commander's title
        (Color) colorUSA,
        (Color) colorGermany)

    Event<> OnChangeNation;

    void ShowNation(CardInfo::Nation nation);
    void OnEnabled() override;

protected:
    using Nation = CardInfo::Nation;

    virtual Cards HandOf(Nation nation) = 0;       // the kept list itself, which is edited in place
    virtual void ShowCardsOf(Nation nation) = 0;   // all that may go into it
    virtual void SaveNation() = 0;                 // which he has chosen now

    // Opens the window. Hands that have grown too long lose their first cards before.
    void ShowHands(Nation nation);
    void SetNation(Nation nation);

    Nation _currentNation = Nation::None;
};

}
