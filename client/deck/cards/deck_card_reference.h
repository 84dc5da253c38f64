#pragma once
#include <optional>
#include "base/values/event.h"
#include "base/values/list.h"
#include "client/deck/cards/card_visualizer.h"
#include "common/data/card.h"

namespace Kestrova::Client {

class Card;
class CardBtnReference;
class CardCanChoose;
class CardDrag;
class CardDropCheckDrag;
struct ICardInfoWindowBtn;

// What a screen shares with all of its cards: they tell it here what the player does, and it says here what is going on.
class DeckCardReference : public BaseBehaviour {
public:
    CLASS(DeckCardReference, BaseBehaviour)
    FIELDS(
        (Link<CardDrag>) cardDrag,                    // follows the finger in use mode
        (Link<SceneObject>) upContainer,              // above the grids, for chosen cards
        (Link<CardDropCheckDrag>) cardDropCheckDrag,  // the places of the deck
        (Link<CardBtnReference>) cardBtnReference,    // the buttons, which go to the chosen card
        (Link<CardVisualizer>) tempCardVisualizer)    // what the info window is to show

    Event<CardInfo::CardType> OnChangeDeckClick;        // a card of the deck was tapped, to be replaced
    Event<CardCanChoose&> OnEventClickCard;
    Event<CardInfo::CardType, Ref<ICardInfoWindowBtn>> OnShowCardInfoEvent;
    Event<> OnUnChooseCardBase;
    Event<String> OnShowCardMessage;
    Event<> OnShowCardInfoStoreAndDeck;                 // the chosen card's info button
    Event<> OnUpgradeCard;
    Event<CardInfo::CardType> OnUseCard;
    Event<CardInfo::CardType> OnChangeDeck;             // the dragged card was dropped on one of the deck

    // Use mode: the player puts a card into the deck, in the place of one of these. They rise above the page and wobble.
    void BeginUse(Card& used, const std::vector<Card*>& replaceable);
    void EndUse();

    void SetCardsInHand(List<CardInfo::CardType> cardsInHand, CardInfo::CardType cardGeneral);

    // The card that the dragged one would replace: one of the deck, or none
    CardInfo::CardType ChangeToThis() const { return _changeToThis; }
    void DragReadyCardForChange(CardInfo::CardType cardType);     // it is over that one
    void DragReadyCardForChangeOff(CardInfo::CardType cardType);  // and no longer

    bool DragMode = false;                    // use mode
    std::optional<Vector3> PosBeginUsedCard;  // from where a card flies that replaces another by a tap

private:
    void ScaleReplaceable(CardInfo::CardType cardType, float scale);

    std::vector<Link<Card>> _replaceable;
    CardInfo::CardType _changeToThis = CardInfo::CardType::None;
    List<CardInfo::CardType> _cardsInHandWithoutGeneral;
    CardInfo::CardType _cardGeneral = CardInfo::CardType::None;
};

}
