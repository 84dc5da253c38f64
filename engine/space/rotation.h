#pragma once
#include "engine/space/vector3.h"

namespace Engine {

// A turn in space. Angles are in degrees and turn about z, then x, then y; a positive x angle looks down.
struct Rotation {
    float x = 0, y = 0, z = 0, w = 1;

    static Rotation FromAngles(Vector3 angles);
    static Rotation About(Vector3 axis, float angle);
    static Rotation LookAlong(Vector3 forward, Vector3 up = {0, 1, 0});
    Vector3 Angles() const;  // each from 0 up to 360

    bool operator==(const Rotation&) const = default;
    // First `other`, then this one.
    Rotation operator*(Rotation other) const;
    Vector3 operator*(Vector3 point) const;
    Rotation Inverse() const { return {-x, -y, -z, w}; }
};

// Along the shorter way, evenly.
Rotation Mix(Rotation from, Rotation to, float share);

float TurnedIntoCircle(float angle);  // the same angle from 0 up to 360

}
