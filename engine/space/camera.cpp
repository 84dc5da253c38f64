#include "engine/space/camera.h"
#include "engine/window/screen.h"

namespace Engine {

static std::vector<Camera*> cameras;

const std::vector<Camera*>& Camera::All() { return cameras; }
void Camera::OnEnabled() { cameras.push_back(this); }
void Camera::OnDisabled() { std::erase(cameras, this); }

Camera* Camera::Main() {
    for (auto* camera : cameras)
        if (camera->object->tag.Text() == "MainCamera") return camera;
    return nullptr;
}

ViewMatrix Camera::Orthographic(float size, float aspect, float near, float far) {
    float depth = far - near;
    return {{1 / (size * aspect), 0, 0, 0, 0, 1 / size, 0, 0, 0, 0, 2 / depth, 0, 0, 0, -(far + near) / depth, 1}};
}

ViewMatrix Camera::Perspective(float fieldOfView, float aspect, float near, float far) {
    float reach = 1 / std::tan(fieldOfView * 0.008726646f), depth = far - near;
    return {{reach / aspect, 0, 0, 0, 0, reach, 0, 0, 0, 0, (far + near) / depth, 1, 0, 0, -2 * far * near / depth, 0}};
}

ViewMatrix Camera::Projection() const {
    if (hasOwnProjection) return ownProjection;
    float aspect = Screen::size.x / Screen::size.y;
    return isOrthographic ? Orthographic(size, aspect, near, far) : Perspective(fieldOfView, aspect, near, far);
}

void Camera::SetProjection(const ViewMatrix& matrix) {
    hasOwnProjection = true;
    ownProjection = matrix;
}

// The object's scale doesn't change what it sees.
static Placement EyeOf(const SceneObject& object) {
    auto place = object.World();
    return Placement::Of(place.origin, place.Angles(), {1, 1, 1});
}

ViewMatrix Camera::View() const {
    auto eye = EyeOf(*object).Inverse();
    ViewMatrix turn = {{eye.right.x, eye.right.y, eye.right.z, 0, eye.up.x, eye.up.y, eye.up.z, 0,
                        eye.forward.x, eye.forward.y, eye.forward.z, 0, eye.origin.x, eye.origin.y, eye.origin.z, 1}};
    return Projection() * turn;
}

Vector3 Camera::ToViewport(Vector3 world) const {
    auto point = View().Project(world);
    auto eye = EyeOf(*object);
    return {(point.x + 1) / 2, (point.y + 1) / 2, Dot(world - eye.origin, eye.forward)};
}

Vector3 Camera::ToScreen(Vector3 world) const {
    auto point = ToViewport(world);
    return {point.x * Screen::size.x, point.y * Screen::size.y, point.z};
}

Ray Camera::RayThrough(Vector2 screenPoint) const {
    auto back = View().Inverse();
    Vector2 point = {screenPoint.x / Screen::size.x * 2 - 1, screenPoint.y / Screen::size.y * 2 - 1};
    auto from = back.Project({point.x, point.y, -1}), to = back.Project({point.x, point.y, 1});
    auto way = to - from;
    float length = way.Length();
    return {from, length > 0 ? way * (1 / length) : EyeOf(*object).forward};
}

Vector3 Camera::FromScreen(Vector3 point) const {
    auto ray = RayThrough({point.x, point.y});
    auto eye = EyeOf(*object);
    float steepness = Dot(ray.direction, eye.forward);
    return ray.At((point.z - Dot(ray.origin - eye.origin, eye.forward)) / steepness);
}

}
