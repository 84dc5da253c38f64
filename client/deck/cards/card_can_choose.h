#pragma once
#include "client/deck/cards/card.h"
#include "client/deck/upgrade_state.h"

namespace Kestrova::Client {

class CardBtnReference;

// A card that a tap chooses: it rises above the grid and shows its name and buttons. The subclasses say where it lies.
class CardCanChoose : public BaseBehaviour, public ICardState {
public:
    CLASS(CardCanChoose, BaseBehaviour)
    NEEDS((class ProfileController*) _profileController)

    // Makes the card one of these, in place of what it was.
    template <class State> static void Put(Card& card) {
        if (auto* old = card.Get<CardCanChoose>()) Destroy(old);
        auto* state = card.object->Add<State>();
        state->card = &card;
        card.SetICardState(state);
    }

    void ChooseCardBase(UpgradeStateCard itsUpgrade);
    void ShowButtons(UpgradeStateCard itsUpgrade);  // anew, once it can be upgraded or no longer
    void UnChooseCardBase();
    void AttachToPrevious() { card->AttachToPrevious(); }
    virtual void ShowCardInfoWindow();
    CardInfo::CardType cardType() const { return card->cardInfo->key; }
    CardVisualizer& GetCardVisualizer() const { return *card->cardVisualizer; }

    void OnClick(Card& card) override;
    void OnWake() override { BuildUp(); }

    Link<Card> card;

protected:
    virtual bool CanBeUsed() const { return false; }  // put into the deck, or whatever the screen does with it

private:
    CardBtnReference& Buttons() const;
    void HideButtons();

    bool _hasProgress = false;  // shown on the card, while it isn't chosen
};

class CardStateInDeck : public CardCanChoose {
public:
    CLASS(CardStateInDeck, CardCanChoose)
    void OnClick(Card& card) override;
};

// In the collection
class CardStateInStore : public CardCanChoose {
public:
    CLASS(CardStateInStore, CardCanChoose)
    void ShowCardInfoWindow() override;

protected:
    bool CanBeUsed() const override { return true; }
};

// Among those that can be given for power cards
class CardStateInExchanger : public CardStateInStore {
public:
    CLASS(CardStateInExchanger, CardStateInStore)
};

}
