#pragma once
#include "base/values/names.h"
#include "base/values/vector2.h"

namespace Engine {

class SceneObject;

// The room that an object of the interface takes, relative to its parent's. Anchors are parts of the parent's
// rectangle, 0 to 1 from its lower left corner: where both are the same the size is fixed, else it stretches.
class Rectangle {
public:
    explicit Rectangle(SceneObject& owner) : owner(owner) {}

    Vector2 anchorMin = {0.5f, 0.5f};
    Vector2 anchorMax = {0.5f, 0.5f};
    Vector2 pivot = {0.5f, 0.5f};
    Vector2 anchoredPosition;      // of the pivot, from the anchors
    Vector2 sizeDelta = {100, 100};  // added to the room between the anchors

    Vector2 Size() const;
    void SetSize(Vector2 size);
    Vector2 Low() const;    // corners in its own space, in which the pivot is the origin
    Vector2 High() const;
    void Stretch(float left, float bottom, float right, float top);  // over the parent, less these margins
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;

    void Take(const Rectangle& other);  // its measures

    // In the parent's space
    Vector2 LocalPosition() const;
    void SetLocalPosition(Vector2 position);

private:
    Vector2 Anchor() const;  // where the anchors put the pivot

    SceneObject& owner;
};

}
