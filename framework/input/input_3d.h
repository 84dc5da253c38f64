#pragma once
#include <vector>
#include "engine/space/collider.h"
#include "framework/input/touch_provider.h"

namespace Vantrel {

// A finger on one object of the scene.
struct Touch3D {
    Finger finger;
    std::optional<Finger> before;  // the same finger at the last update, if it was on an object then
    RayHit hit;
    bool isFirst = false;          // it came onto an object just now
    bool isLast = false;           // it was lifted
};

// A component that wants to hear of fingers on its object.
class IInputCatcher {
public:
    virtual ~IInputCatcher() = default;
    virtual void WasHitted(const Touch3D& touch) = 0;
};

using IInput3D = TouchSource<Touch3D>;

// Tells which objects of the scene the fingers are on: one touch for each collider behind a finger, solid ones first.
class Input3D : public IInput3D {
public:
    void Update() override;
    bool notifiesTouchedObjects = false;  // calls their IInputCatchers too

private:
    Touch3D TouchOf(const Finger& finger, const RayHit& hit) const;
    InputController input;
};

}
