#include "client/deck/cards/card_container_size_reference.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

void CardContainerSizeReference::ReturnToPool(const Cards& cards) {
    for (auto* card : cards) card->SetParent(pool);
}

void CardContainerSizeReference::AddCardComander(SceneObject* card) {
    ReturnToPool(cardsComander->GetAllChilds());
    if (card) cardsComander->AddCardObject(card);
    cardsComander->SetActiveSlot();
}

void CardContainerSizeReference::Refill(CardContainerSize& grid, const Cards& cards) {
    ReturnToPool(grid.GetAllChilds());
    for (auto* card : cards) grid.AddCardObject(card);
    grid.ResizeRect();
    grid.SetActiveSlot();
}

void CardContainerSizeReference::AddCardsNotFoundSize(const Cards& cards) {
    if (!cardsNotFoundSize) return;
    Refill(*cardsNotFoundSize, cards);
    cardsNotFoundParent->SetActive(!cards.empty());
}

void CardContainerSizeReference::ReturnAllToPool() {
    for (auto* grid : {&cardsInHandSize, &cardsInStoreSize, &cardsComander}) ReturnToPool((*grid)->GetAllChilds());
}

void CardContainerSizeReference::SetUseMode(bool isOn) {
    scrollRect->vertical = !isOn;
    cardsInStoreParent->SetActive(!isOn);
    if (cardsNotFoundSize) cardsNotFoundParent->SetActive(!isOn && cardsNotFoundSize->object->ChildCount() > 0);
    endDragCardField->SetActive(isOn);
    selectcardtobereplaced->SetActive(isOn);
    ScrollToUsedCard();
}

void CardContainerSizeReference::ResizeContent() {
    float height = baseDeckArea ? baseDeckArea->rectangle->Size().y - baseDeckArea->rectangle->anchoredPosition.y : 0;
    auto add = [&](CardContainerSize& grid) { height += grid.object->rectangle->Size().y + cardDecksSpacing; };
    if (cardsInStoreSize->object->ChildCount() > 0) add(*cardsInStoreSize);
    if (cardsNotFoundParent && cardsNotFoundParent->IsActiveSelf()) {
        cardsNotFoundParent->rectangle->anchoredPosition.y = -height;
        if (cardsNotFoundSize) add(*cardsNotFoundSize);
    }
    auto& page = *content->rectangle;
    page.SetSize({page.Size().x, height + additionalContentHeight});
}

void CardContainerSizeReference::ScrollToCard(float posObjY) {
    float scrolled = content->rectangle->anchoredPosition.y, below = -posObjY - scrolled;  // the top of what is seen
    if (below < bandTop) ScrollToPos(-posObjY - bandTop);
    else if (below > bandBottom) ScrollToPos(-posObjY - bandBottom);
}

void CardContainerSizeReference::ScrollToPos(float posY, float seconds) {
    scrollRect->StopInertia();
    Tween::StopAll(content);
    MoveAnchored(content, {content->rectangle->anchoredPosition.x, posY}, seconds);
}

}
