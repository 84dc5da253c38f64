#pragma once
#include "engine/effects/material.h"
#include "engine/objects/scene_object.h"
#include "engine/space/view_matrix.h"
#include "engine/values/color.h"

namespace Engine {

struct Ray {
    Vector3 origin, direction;
    Vector3 At(float distance) const { return origin + direction * distance; }
};

// An eye in the world, looking forward from its object. Screen and viewport begin at the lower left corner.
class Camera : public Component {
public:
    CLASS(Camera, Component)
    FIELDS(
        (bool) isOrthographic,
        (float, 5) size,          // half the height that an orthographic camera sees
        (float, 60) fieldOfView,  // degrees from the lower to the upper side
        (float, 0.1f) near,
        (float, 5000) far,
        (Color) background,
        (int) rank,           // a higher one is drawn over the others
        (Ref<Material>) fog)  // its "_Color" covers what no picture with the shader "fog_mask" keeps open

    static constexpr int order = -2000;  // others look through it as they wake

    static const std::vector<Camera*>& All();  // that are on
    // The first of them tagged "MainCamera", or none.
    static Camera* Main();

    // The camera's own lens, or the one that somebody set in its place.
    ViewMatrix Projection() const;
    void SetProjection(const ViewMatrix& matrix);
    void ResetProjection() { hasOwnProjection = false; }
    static ViewMatrix Orthographic(float size, float aspect, float near, float far);
    static ViewMatrix Perspective(float fieldOfView, float aspect, float near, float far);
    ViewMatrix View() const;  // from the world to the picture

    Vector3 ToViewport(Vector3 world) const;  // 0 to 1 each way; z is the distance, below 0 behind the camera
    Vector3 ToScreen(Vector3 world) const;    // in pixels
    Vector3 FromScreen(Vector3 point) const;  // z is the distance from the camera
    Ray RayThrough(Vector2 screenPoint) const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool hasOwnProjection = false;
    ViewMatrix ownProjection;
};

}
