#include "engine/objects/rectangle.h"
#include "engine/objects/scene_object.h"

namespace Engine {

static Vector2 Times(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }

static Rectangle* Above(const SceneObject& owner) {
    return owner.Parent() ? owner.Parent()->rectangle.get() : nullptr;
}

Vector2 Rectangle::Size() const {
    if (anchorMin == anchorMax) return sizeDelta;
    auto* above = Above(owner);
    return sizeDelta + (above ? Times(anchorMax - anchorMin, above->Size()) : Vector2());
}

void Rectangle::SetSize(Vector2 size) { sizeDelta = sizeDelta + size - Size(); }

Vector2 Rectangle::Low() const { return Times(pivot, Size()) * -1; }

Vector2 Rectangle::High() const { return Times(Vector2{1, 1} - pivot, Size()); }

void Rectangle::Stretch(float left, float bottom, float right, float top) {
    anchorMin = {0, 0};
    anchorMax = {1, 1};
    sizeDelta = {-left - right, -bottom - top};
    anchoredPosition = {left - (left + right) * pivot.x, bottom - (bottom + top) * pivot.y};
}

Vector2 Rectangle::OffsetMin() const { return anchoredPosition - Times(pivot, sizeDelta); }

Vector2 Rectangle::OffsetMax() const { return OffsetMin() + sizeDelta; }

void Rectangle::Take(const Rectangle& other) {
    anchorMin = other.anchorMin;
    anchorMax = other.anchorMax;
    pivot = other.pivot;
    anchoredPosition = other.anchoredPosition;
    sizeDelta = other.sizeDelta;
}

Vector2 Rectangle::Anchor() const {
    auto* above = Above(owner);
    if (!above) return {};
    return above->Low() + Times(anchorMin + Times(anchorMax - anchorMin, pivot), above->Size());
}

Vector2 Rectangle::LocalPosition() const { return Anchor() + anchoredPosition; }

void Rectangle::SetLocalPosition(Vector2 position) { anchoredPosition = position - Anchor(); }

}
