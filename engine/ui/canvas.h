#pragma once
#include "base/values/enumeration.h"
#include "engine/ui/widget.h"

namespace Engine {

// A sheet that the interface lies on. The top one covers the screen or stands in the world; one below another only
// switches the drawing and the touching of a part, whose objects go on living. Fingers pass through one in the world:
// what they touch there has a collider. It lies over all models, unless it is a part of the ground on which they stand.
class Canvas : public Widget {
public:
    CLASS(Canvas, Widget)
    static constexpr int order = -1000;  // what lies on it finds its size when it wakes

    MEMBER_PLAIN_ENUM(Kind, OnScreen, InWorld, OnGround)
    FIELDS(
        (Kind) kind,
        (Vector2, 1080, 1920) reference,  // the size for which the interface was drawn
        (float) match,                    // 0: the screen's width is that of the reference, 1: its height
        (bool, true) isDrawn,
        (bool, true) isTouched)

    bool IsTop() const;
    float Scale() const;   // pixels per unit
    Vector2 Size() const;  // in its own units

    // What lies on the top canvases of a kind, the front-most last.
    static void VisitAll(Kind kind, CanvasVisitor& visitor);

    void Fit();  // to the screen; the frame calls it before anything else
    void OnWake() override { Fit(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void Surround(Surroundings& here) const override;
};

// How much room an object of the interface has, in the canvas's units.
inline Vector2 SizeOf(const SceneObject& object) { return object.rectangle ? object.rectangle->Size() : Vector2(); }

// Where a point of the screen lies on an object of the interface, from its pivot.
Vector2 PointOn(const SceneObject& object, Vector2 screenPoint);

}
