#pragma once
#include "engine/objects/scene_object.h"
#include "engine/values/color.h"

namespace Engine {

class Graphic;
class ParticleSystem;

// What the objects above pass down to a part of the interface.
struct Surroundings {
    Placement place;  // of the object's pivot, in the world; on the screen that is in pixels from its lower left
    Color tint;       // its opacity fades all
    float grey = 0;   // 1 takes the colour out
    bool catchesHits = true;
    bool isDrawn = true;
};

// Is told of everything that a canvas shows, from the back to the front. Drawing and hits both go by it.
class CanvasVisitor {
public:
    virtual void Show(Graphic& graphic, const Surroundings& where) = 0;
    virtual void Show(ParticleSystem&, const Surroundings&) {}  // one that lies on the canvas
    // Until the matching EndClip, nothing shows outside the object's rectangle.
    virtual void BeginClip(SceneObject& object, const Surroundings& where) = 0;
    virtual void EndClip() = 0;
};

// A component that has a say in how the interface looks from its object on down. Its object has a rectangle.
class Widget : public Component {
public:
    CLASS(Widget, Component)
    static constexpr bool isWidget = true;

    virtual void Surround(Surroundings&) const {}
    virtual bool Clips() const { return false; }
    virtual Graphic* AsGraphic() { return nullptr; }
};

// Walks an object and what lies below it, where `above` surrounds it.
void VisitWidgets(SceneObject& object, const Surroundings& above, CanvasVisitor& visitor);

}
