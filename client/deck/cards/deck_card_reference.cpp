#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/cards/card.h"
#include "client/deck/cards/card_drag.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void DeckCardReference::AttachToUpContainer(Card& card) { card.object->SetParent(upContainer, true); }

void DeckCardReference::SetCardsInHand(List<CardType> cardsInHand, CardType cardGeneral) {
    _cardsInHandWithoutGeneral = cardsInHand;
    _cardGeneral = cardGeneral;
    if (!cardDropCheckDrag) return;
    for (int i = 0; i < cardsInHand.Count(); ++i) cardDropCheckDrag->SetCardType(cardsInHand[i], i);
}

void DeckCardReference::SetChangeToThis(CardType cardType) {
    bool isInDeck = _cardsInHandWithoutGeneral.Contains(cardType) || cardType == _cardGeneral;
    _changeToThis = isInDeck ? cardType : CardType::None;
}

void DeckCardReference::DragReadyCardForChange(CardType cardType) {
    SetChangeToThis(cardType);
    if (_changeToThis != CardType::None) OnDragReadyCardForChange(_changeToThis);
}

void DeckCardReference::DragReadyCardForChangeOff(CardType cardType) {
    SetChangeToThis(cardType);
    if (_changeToThis != CardType::None) OnDragReadyCardForChangeOff(_changeToThis);
}

}
