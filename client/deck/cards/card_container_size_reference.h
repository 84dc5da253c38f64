#pragma once
#include "client/deck/cards/card_container_size.h"
#include "engine/ui/scroll_view.h"

namespace Kestrova::Client {

// The page of a deck editor: the commander's place, the deck, the collection and what isn't found yet, one below the
// other. It scrolls.
class CardContainerSizeReference : public BaseBehaviour {
public:
    CLASS(CardContainerSizeReference, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) content,
        (Link<ScrollView>) scrollRect,
        (Link<CardContainerSize>) cardsComander,
        (Link<CardContainerSize>) cardsInHandSize,
        (Link<CardContainerSize>) cardsInStoreSize,
        (Link<CardContainerSize>) cardsNotFoundSize,  // may be absent
        (Link<SceneObject>) cardsInStoreParent,
        (Link<SceneObject>) cardsNotFoundParent,
        (Link<SceneObject>) pool,                     // cards wait here until a grid needs them again
        (Link<SceneObject>) baseDeckArea,             // above the collection; may be absent
        (Link<SceneObject>) endDragCardField,         // in use mode, in place of the collection: a tap there ends it
        (Link<SceneObject>) selectcardtobereplaced,   // and what the player is to do
        (float) scrollUsedCardPosY,                   // shows the deck
        (float) scrollUsedCardTime,                   // seconds on the way there
        (float, 50) cardDecksSpacing,
        (float, 120) additionalContentHeight,
        (float, 70) bandTop,                          // a chosen card stays between these, from the top of what is seen
        (float, 425) bandBottom)

    using Cards = std::vector<SceneObject*>;
    void ReturnToPool(const Cards& cards);
    void Refill(CardContainerSize& grid, const Cards& cards);
    void AddCardComander(SceneObject* card);  // or none
    void AddCardsInHandSize(const Cards& cards) { Refill(*cardsInHandSize, cards); }
    void AddCardsInStoreSize(const Cards& cards) { Refill(*cardsInStoreSize, cards); }
    void AddCardsNotFoundSize(const Cards& cards);
    void ReturnAllToPool();  // but for those that aren't found

    void SetUseMode(bool isOn);  // only the deck can be touched

    void ResizeContent();
    void ScrollToCard(float posObjY);  // a card of the collection, by its height on the page
    void ScrollToPos(float posY, float seconds = 0.1f);
    void ScrollToPosImmediately(float posY) { ScrollToPos(posY, 0); }
    void ScrollToUsedCard() { ScrollToPos(scrollUsedCardPosY, scrollUsedCardTime); }
};

}
