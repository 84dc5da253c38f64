#include "client/deck/cards/card_container_size.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

constexpr float FlightTime = 0.4f;
constexpr int PlaceOfUsedCard = 7;

void CardContainerSize::AddCardObject(SceneObject* card, int siblingIndex, bool isNeedAnimUsedCard) {
    card->SetParent(object);
    card->SetOrder(siblingIndex == Newest ? 0 : siblingIndex);
    SetPositionCard(card, object->ChildCount() - 1);
    if (isNeedAnimUsedCard) {
        auto cell = card->rectangle->anchoredPosition;
        card->SetWorldPosition(_oldPosUsedCard);
        MoveAnchored(card, cell, FlightTime);
    }
    cardCommander = card;
    ResizeRect();
}

void CardContainerSize::AddCardObject(SceneObject* card, Vector3 oldPos, bool isNeedAnimUsedCard) {
    _oldPosUsedCard = oldPos;
    AddCardObject(card, PlaceOfUsedCard, isNeedAnimUsedCard);
}

void CardContainerSize::SetPositionCard(SceneObject* card, int numChild) {
    int row = constraintCount > 0 ? numChild / constraintCount : 0;
    int column = constraintCount > 0 ? numChild % constraintCount : numChild;
    Tween::StopAll(card);
    card->rectangle->anchoredPosition = {startPos.x + cellSize.x * column, startPos.y - cellSize.y * row};
}

void CardContainerSize::ResizeRect() {
    if (!resizeRect) return;
    int cards = object->ChildCount();
    int rows = constraintCount > 0 ? (cards + constraintCount - 1) / constraintCount : 1;
    auto& room = *object->rectangle;
    room.SetSize({room.Size().x, cellSize.y * std::max(1, rows) + margin});
}

void CardContainerSize::ResetPositionCards() {
    int cell = object->ChildCount();
    for (auto* card : object->Children()) SetPositionCard(card, --cell);
}

void CardContainerSize::SetActiveSlot() {
    for (int i = 0; i < slotHide.Count(); ++i) slotHide[i]->SetActive(i >= object->ChildCount());
}

void CardContainerSize::SetSlotActive(int numSlot, bool isActive) {
    if (numSlot >= 0 && numSlot < slotHide.Count()) slotHide[numSlot]->SetActive(isActive);
}

}
