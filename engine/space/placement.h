#pragma once
#include "engine/space/vector3.h"

namespace Engine {

// Where something stands, how it is turned and how large it is: the directions and lengths of its own axes.
struct Placement {
    Vector3 right = {1, 0, 0};
    Vector3 up = {0, 1, 0};
    Vector3 forward = {0, 0, 1};
    Vector3 origin;

    Vector3 Along(Vector3 way) const { return right * way.x + up * way.y + forward * way.z; }
    Vector3 At(Vector3 point) const { return origin + Along(point); }
    Placement operator*(const Placement& inner) const {
        return {Along(inner.right), Along(inner.up), Along(inner.forward), At(inner.origin)};
    }
    Placement Inverse() const;
    Vector3 Angles() const;  // of an upright triple of axes, in degrees

    // Angles turn about z, then x, then y.
    static Placement Of(Vector3 origin, Vector3 angles, Vector3 scale);
};

}
