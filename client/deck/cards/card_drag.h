#pragma once
#include "client/deck/cards/card.h"
#include "engine/input/pointer.h"
#include "engine/ui/overlap_zone.h"

namespace Kestrova::Client {

class DeckCardReference;

// A place of the deck, which notices the dragged card.
class CardCheckDrag : public BaseBehaviour {
public:
    CLASS(CardCheckDrag, BaseBehaviour)
    FIELDS((bool) isComander, (String, "") idCardCheckDrag)

    CardInfo::CardType cardType = CardInfo::CardType::None;  // that lies there
};

// All places of a deck but the commander's, in its order.
class CardDropCheckDrag : public BaseBehaviour {
public:
    CLASS(CardDropCheckDrag, BaseBehaviour)
    FIELDS((List<Link<CardCheckDrag>>) cardCheckDrag)

    void SetActiveCardCheckDrag(int count);  // the first so many
    void SetAllCardNone();
    void SetCardType(CardInfo::CardType cardType, int indexCard);
    CardInfo::CardType GetCardChangeToThis(int indexCard) const;

    int countCardCheckDrag = 0;
};

// The card that is being used: the player drags it onto the one that it is to replace. Its overlap zone must be smaller
// than the gap between two places, since leaving one forgets the other.
class CardDrag : public BaseBehaviour, public IBeginDrag, public IDrag, public IEndDrag, public IOverlap {
public:
    CLASS(CardDrag, BaseBehaviour)
    FIELDS(
        (Link<CardVisualizer>) cardVisualizer,
        (Link<SceneObject>) canvasObject,  // in which it moves
        (String, "") dragId,               // that the places must have
        (float, 365) startPosY)            // where it waits

    void Show(Card& card, DeckCardReference& reference);
    void Hide();
    CardInfo::CardType cardType() const;

    void OnBeginDrag(PointerEvent*) override {}
    void OnDrag(PointerEvent* event) override;
    void OnEndDrag(PointerEvent*) override;
    void OnOverlapBegin(SceneObject* other) override;
    void OnOverlapEnd(SceneObject* other) override;

private:
    CardCheckDrag* PlaceFor(SceneObject* other) const;  // if this card may go there
    void Rest();

    Link<Card> _card;
    Link<DeckCardReference> _deckCardReference;
};

}
