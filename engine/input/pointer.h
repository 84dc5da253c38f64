#pragma once
#include <optional>
#include "engine/objects/scene_object.h"

namespace Engine {

// What a finger does to the objects of the scene.
struct PointerEvent {
    int finger = 0;
    Vector2 position;              // on the screen
    Vector2 change;                // since the last frame
    Vector2 pressPosition;
    Link<SceneObject> pressed;     // that heard of the press, until something else is dragged
    Link<SceneObject> dragged;     // that hears of the drag; a handler may hand the rest to another
    std::optional<Vector3> world;  // where the finger points to in the world, if it meets anything there
};

// Components that want to hear of fingers implement these. The game itself may call them without an event.
struct IPointerDown { virtual void OnPointerDown(PointerEvent* event) = 0; };
struct IPointerUp { virtual void OnPointerUp(PointerEvent* event) = 0; };
struct IPointerClick { virtual void OnPointerClick(PointerEvent* event) = 0; };
struct IPointerEnter { virtual void OnPointerEnter(PointerEvent* event) = 0; };
struct IPointerExit { virtual void OnPointerExit(PointerEvent* event) = 0; };
struct IDrop { virtual void OnDrop(PointerEvent* event) = 0; };
struct IBeginDrag {
    virtual void OnBeginDrag(PointerEvent* event) = 0;
    // False passes the drag on to what lies above in the tree: a list does so with drags across it.
    virtual bool WantsDrag(const PointerEvent&) { return true; }
};
struct IDrag { virtual void OnDrag(PointerEvent* event) = 0; };
struct IEndDrag { virtual void OnEndDrag(PointerEvent* event) = 0; };

// Turns fingers into pointer events: the interface first, front-most first, then colliders by distance. An event goes
// to the nearest object, from the one hit upwards, that handles its kind.
class Pointers {
public:
    static bool areOn;  // switched on again with each new scene

    // All that is under a point of the interface and catches hits, the front-most first.
    static std::vector<SceneObject*> HitsAt(Vector2 screenPoint);
    static std::vector<SceneObject*> SeenAt(Vector2 screenPoint);  // the same for all that can be seen there

    // Calls an object's own handlers of a kind, in the order of its components.
    template <class Handler>
    static bool Tell(SceneObject* object, void (Handler::*call)(PointerEvent*), PointerEvent* event) {
        if (!object || !object->IsActive()) return false;
        bool isHeard = false;
        for (Link<Component> component : object->GetAll<Component>()) {
            auto* handler = component && component->IsEnabled() ? dynamic_cast<Handler*>(component.Get()) : nullptr;
            if (!handler) continue;
            isHeard = true;
            Guard(*component, [&] { (handler->*call)(event); });
        }
        return isHeard;
    }
    template <class Handler> static bool Handles(const SceneObject* object) {
        if (!object || !object->IsActive()) return false;
        for (auto& component : object->ComponentList())
            if (component->IsEnabled() && dynamic_cast<Handler*>(component.get())) return true;
        return false;
    }
    template <class Handler> static SceneObject* Nearest(SceneObject* object) {
        while (object && !Handles<Handler>(object)) object = object->Parent();
        return object;
    }

    // By the frame only
    static void Run();
    static void Reset();

private:
    static void Guard(const Component& whose, const std::function<void()>& call);
};

}
