#pragma once
#include "client/arena/cardsystem/drop_zone.h"
#include "common/data/card.h"

namespace Kestrova::Client {

// The whole arena, for cards that are played at a point of it: tactical cards, buildings and commanders.
class PointDropZone : public DropZone, public IPointerDown, public IPointerUp, public IDrag {
public:
    CLASS(PointDropZone, DropZone)
    NEEDS(
        (Reference<class CardTargetView>) _cardTargetView,
        (Reference<class IEffectVisualizer>) _effectVisualizer)

    void OnPointerEnter(PointerEvent* event) override;
    void OnPointerExit(PointerEvent* event) override;
    void OnDrop(PointerEvent* event) override;

    // With a card that was chosen before, the finger aims until it is lifted.
    void OnPointerDown(PointerEvent* event) override;
    void OnDrag(PointerEvent* event) override;
    void OnPointerUp(PointerEvent* event) override;

private:
    void PlayCard(Arena::CardVisualizer& card, Vector2 pointer);
    void WriteDown(const char* what, const Arena::CardVisualizer& card) const;
    void ShowArrows(bool isShown) { animator->SetFlag("ShowLanes", isShown); }
};

}
