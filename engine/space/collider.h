#pragma once
#include <optional>
#include "engine/space/camera.h"

namespace Engine {

struct RayHit {
    class Collider* collider = nullptr;
    Vector3 point, normal;
    float distance = 0;
};

// A shape that rays meet. Objects on the layer Untouchable are passed through.
class Collider : public Component {
public:
    CLASS(Collider, Component)
    static constexpr int Untouchable = 2;  // the layer

    virtual bool IsFlat() const { return false; }
    // In the object's own space; the ray's direction may have any length.
    virtual std::optional<float> Meet(const Ray& ray) const = 0;
    virtual Vector3 NormalAt(Vector3 point) const = 0;  // of any length, to either side

    void OnEnabled() override;
    void OnDisabled() override;
};

class BoxCollider : public Collider {
public:
    CLASS(BoxCollider, Collider)
    FIELDS((Vector3) center, (Vector3, 1, 1, 1) size)
    std::optional<float> Meet(const Ray& ray) const override;
    Vector3 NormalAt(Vector3 point) const override;
};

// Stands upright in its object; the height includes both ends.
class CapsuleCollider : public Collider {
public:
    CLASS(CapsuleCollider, Collider)
    FIELDS((Vector3) center, (float, 0.5f) radius, (float, 2) height)
    std::optional<float> Meet(const Ray& ray) const override;
    Vector3 NormalAt(Vector3 point) const override;
};

// A rectangle in its object's plane.
class FlatCollider : public Collider {
public:
    CLASS(FlatCollider, Collider)
    FIELDS((Vector2) center, (Vector2, 1, 1) size)
    bool IsFlat() const override { return true; }
    std::optional<float> Meet(const Ray& ray) const override;
    Vector3 NormalAt(Vector3 point) const override;
};

// All solid colliders on the ray's way, the nearest first, and then all flat ones.
std::vector<RayHit> CastRayThrough(const Ray& ray);
// The nearest solid one, or none.
std::optional<RayHit> CastRay(const Ray& ray);
// From the main camera through a point of the screen; without a camera nothing is hit.
std::optional<RayHit> CastRayFromScreen(Vector2 point);

}
