#include "engine/ui/canvas.h"
#include <cmath>
#include "engine/objects/scratch.h"
#include "engine/space/camera.h"
#include "engine/window/screen.h"

namespace Engine {

static std::vector<Canvas*> shown;  // top ones

bool Canvas::IsTop() const { return !object->Parent() || !object->Parent()->GetAbove<Canvas>(); }

float Canvas::Scale() const {
    float wide = Screen::size.x / reference.x, high = Screen::size.y / reference.y;
    return std::pow(wide, 1 - match) * std::pow(high, match);
}

Vector2 Canvas::Size() const { return SizeOf(*object); }

// In the scene, where parents come before their children. What outlasts it, such as the log, lies over it.
static bool IsBefore(const SceneObject* a, const SceneObject* b) {
    auto depth = [](const SceneObject* one) {
        int parents = 0;
        while ((one = one->Parent())) ++parents;
        return parents;
    };
    int deeper = depth(a) - depth(b);
    for (int i = deeper; i > 0; --i) a = a->Parent();
    for (int i = deeper; i < 0; ++i) b = b->Parent();
    if (a == b) return deeper < 0;
    while (a->Parent() != b->Parent()) a = a->Parent(), b = b->Parent();
    return a->isKept != b->isKept ? b->isKept : a->Order() < b->Order();
}

void Canvas::OnEnabled() {
    if (IsTop()) shown.push_back(this);
}
void Canvas::OnDisabled() { std::erase(shown, this); }

// A battle has hundreds in the world, whose order nobody sees, and a few on the screen.
void Canvas::VisitAll(Kind kind, CanvasVisitor& visitor) {
    Scratch<Canvas*> all;
    for (auto* canvas : shown)
        if (canvas->kind == kind) all.items.push_back(canvas);
    if (kind == Kind::OnScreen)
        std::sort(all.items.begin(), all.items.end(), [](auto* a, auto* b) { return IsBefore(a->object, b->object); });
    for (auto* canvas : all.items) {
        auto* parent = canvas->object->Parent();
        VisitWidgets(*canvas->object, {.place = parent ? parent->World() : Placement()}, visitor);
    }
}

void Canvas::Fit() {
    if (kind != Kind::OnScreen || !IsTop()) return;
    float scale = Scale();
    auto& rectangle = *object->rectangle;
    rectangle.pivot = {0.5f, 0.5f};
    rectangle.SetSize(Screen::size * (1 / scale));
    object->SetLocalScale({scale, scale, scale});
    object->SetWorldPosition({Screen::size.x / 2, Screen::size.y / 2, 0});
}

Vector2 PointOn(const SceneObject& object, Vector2 screenPoint) {
    auto inside = object.World().Inverse();
    const Canvas* top = nullptr;
    for (auto* above = &object; above; above = above->Parent())
        if (auto* canvas = above->Get<Canvas>()) top = canvas;
    auto* camera = top && top->kind != Canvas::Kind::OnScreen ? Camera::Main() : nullptr;
    Vector3 point = inside.At({screenPoint.x, screenPoint.y, 0});
    if (camera) {
        auto ray = camera->RayThrough(screenPoint);
        auto from = inside.At(ray.origin), way = inside.Along(ray.direction);
        point = way.z == 0 ? from : from + way * (-from.z / way.z);
    }
    return {point.x, point.y};
}

void Canvas::Surround(Surroundings& here) const {
    here.isDrawn &= isDrawn;
    here.catchesHits &= isTouched;
}

}
