#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A grid of cards that is as high as its cards need. It places each card itself, in the order in which they are added;
// the newest is the first child, and so lies below the others.
class CardContainerSize : public BaseBehaviour {
public:
    CLASS(CardContainerSize, BaseBehaviour)
    FIELDS(
        (Vector2) cellSize,  // from one cell to the next
        (Vector2) startPos,  // of the first cell
        (int) constraintCount,                // columns; 0 puts all into one row
        (bool, true) resizeRect,
        (float, 15) margin,                   // below the last row
        (List<Link<SceneObject>>) slotHide)   // what empty places show, in their order

    static constexpr int Newest = -1;  // as the place among the children

    void AddCardObject(SceneObject* card, int siblingIndex = Newest, bool isNeedAnimUsedCard = false);
    void AddCardObject(SceneObject* card, Vector3 oldPos, bool isNeedAnimUsedCard);  // flies in from there, if so wished
    void SetPositionCard(SceneObject* card, int numChild);
    void ResizeRect();
    void ResetPositionCards();  // closes gaps
    void SetActiveSlot();
    void SetSlotActive(int numSlot, bool isActive);
    std::vector<SceneObject*> GetAllChilds() const { return object->Children(); }

    Link<SceneObject> cardCommander;  // the card added last

private:
    Vector3 _oldPosUsedCard;
};

}
