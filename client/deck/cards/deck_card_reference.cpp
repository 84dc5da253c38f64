#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/cards/card.h"
#include "client/deck/cards/card_drag.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void DeckCardReference::BeginUse(Card& used, const std::vector<Card*>& replaceable) {
    EndUse();
    DragMode = true;
    for (auto* card : replaceable) {
        card->SetCanChange(true);
        card->AttachToUpContainer();
        _replaceable.push_back(card);
    }
    cardDrag->Show(used, *this);
}

void DeckCardReference::EndUse() {
    DragMode = false;
    _changeToThis = CardType::None;
    for (; !_replaceable.empty(); _replaceable.pop_back()) {  // the last first, so that each finds its old place
        auto& card = _replaceable.back();
        if (!card) continue;
        card->AttachToPrevious();
        card->SetCanChange(false);
    }
    cardDrag->Hide();
}

void DeckCardReference::SetCardsInHand(List<CardType> cardsInHand, CardType cardGeneral) {
    _cardsInHandWithoutGeneral = cardsInHand;
    _cardGeneral = cardGeneral;
    for (int i = 0; i < cardsInHand.Count(); ++i) cardDropCheckDrag->SetCardType(cardsInHand[i], i);
    cardDropCheckDrag->SetActiveCardCheckDrag(cardsInHand.Count());
}

void DeckCardReference::ScaleReplaceable(CardType cardType, float scale) {
    for (auto& card : _replaceable)
        if (card && card->cardInfo->key == cardType) card->object->SetLocalScale({scale, scale, 1});
}

void DeckCardReference::DragReadyCardForChange(CardType cardType) {
    bool isInDeck = _cardsInHandWithoutGeneral.Contains(cardType) || cardType == _cardGeneral;
    _changeToThis = isInDeck ? cardType : CardType::None;
    ScaleReplaceable(cardType, 1.1f);
}

void DeckCardReference::DragReadyCardForChangeOff(CardType cardType) {
    _changeToThis = CardType::None;
    ScaleReplaceable(cardType, 1);
}

}
