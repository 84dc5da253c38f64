#include "client/deck/cards/card_drag.h"
#include "client/deck/cards/card.h"
#include "client/deck/cards/deck_card_reference.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void CardDropCheckDrag::SetActiveCardCheckDrag(int count) {
    countCardCheckDrag = count;
    for (int i = 0; i < cardCheckDrag.Count(); ++i) cardCheckDrag[i]->object->SetActive(i < count);
}

void CardDropCheckDrag::SetAllCardNone() {
    for (auto& place : cardCheckDrag) place->cardType = CardType::None;
}

void CardDropCheckDrag::SetCardType(CardType cardType, int indexCard) {
    if (indexCard >= 0 && indexCard < cardCheckDrag.Count()) cardCheckDrag[indexCard]->cardType = cardType;
}

CardType CardDropCheckDrag::GetCardChangeToThis(int indexCard) const {
    bool isThere = indexCard >= 0 && indexCard < cardCheckDrag.Count();
    return isThere ? cardCheckDrag[indexCard]->cardType : CardType::None;
}

void CardDrag::Show(Card& card, DeckCardReference& reference) {
    _card = &card;
    _deckCardReference = &reference;
    cardVisualizer->SetVisualizer(*card.cardVisualizer);
    object->SetActive(true);
    Rest();
}

void CardDrag::Hide() {
    object->SetActive(false);
    Rest();
}

void CardDrag::Rest() { object->rectangle->anchoredPosition = {0, startPosY}; }

CardType CardDrag::cardType() const { return _card->cardInfo->key; }

void CardDrag::OnDrag(PointerEvent* event) {
    auto place = PointOn(*canvasObject, event->position);
    object->SetLocalPosition({place.x, place.y, 0});
}

void CardDrag::OnEndDrag(PointerEvent*) {
    if (_deckCardReference->ChangeToThis() != CardType::None) {
        _deckCardReference->PosBeginUsedCard = {};
        _deckCardReference->OnChangeDeck(cardType());
    }
    Rest();
}

CardCheckDrag* CardDrag::PlaceFor(SceneObject* other) const {
    auto* place = other->Get<CardCheckDrag>();
    bool isFor = place && place->idCardCheckDrag == dragId && place->isComander == _card->cardInfo->isCommander;
    return isFor ? place : nullptr;
}

void CardDrag::OnOverlapBegin(SceneObject* other) {
    if (auto* place = PlaceFor(other)) _deckCardReference->DragReadyCardForChange(place->cardType);
}

void CardDrag::OnOverlapEnd(SceneObject* other) {
    if (auto* place = PlaceFor(other)) _deckCardReference->DragReadyCardForChangeOff(place->cardType);
}

}
