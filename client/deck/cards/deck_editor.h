#pragma once
#include "client/deck/cards/card_can_choose.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class CardContainerSizeReference;

// What a screen says of the deck that is edited on it.
struct IDeckScreen {
    using CardType = CardInfo::CardType;
    virtual ~IDeckScreen() = default;

    virtual List<CardType> ShownDeck() const = 0;      // the kept list itself, which is changed in place
    virtual Card* Found(CardType cardType) const = 0;  // one that may go into it, or none
    virtual bool HasRoomFor(const Card& card) const = 0;
    virtual UpgradeStateCard CanUpgrade(CardType) const { return UpgradeStateCard::canNotUpgrade; }
    virtual void OnPutCard(CardType newCard, CardType oldCard) = 0;  // saves the deck and lays it out anew
};

// How the player puts a card into a deck, on every screen that edits one: he chooses it by a tap and uses it. If it must
// replace another, he says which: that is use mode.
class DeckEditor : public BaseBehaviour {
public:
    CLASS(DeckEditor, BaseBehaviour)
    NEEDS(
        (Reference<class CardInfoWindow>) _cardInfoWindow,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS((Link<CardContainerSizeReference>) page, (Link<DeckCardReference>) hub)
    CALLS(OnDragCardEnd)

    using CardType = CardInfo::CardType;

    void ChooseCard(CardCanChoose& card);
    void RenewButtons();  // of the chosen card
    void UnChooseCardBase();
    void OnUseCard(CardType cardType);
    void OnDragCardEnd();  // leaves use mode
    bool LetGo();          // no card is chosen or used any more; false if none was
    std::function<void()> Remember();  // gives what chooses or uses the same card once more, with its window
    CardType Commander() const;  // of those that were found, or None

    IDeckScreen* screen = nullptr;   // names itself here
    Link<CardCanChoose> chosenCard;  // to be read only

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnEventClickCard(CardCanChoose& card);
    void BeginUse(Card& card);
    void OnChangeDeckClick(CardType oldCard);
    void Replace(CardType oldCard, CardType newCard);
};

}
