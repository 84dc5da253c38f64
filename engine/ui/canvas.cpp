#include "engine/ui/canvas.h"
#include <cmath>
#include "engine/scenes/find.h"
#include "engine/space/camera.h"
#include "engine/window/screen.h"

namespace Engine {

bool Canvas::IsTop() const { return !object->Parent() || !object->Parent()->GetAbove<Canvas>(); }

float Canvas::Scale() const {
    float wide = Screen::size.x / reference.x, high = Screen::size.y / reference.y;
    return std::pow(wide, 1 - match) * std::pow(high, match);
}

Vector2 Canvas::Size() const { return SizeOf(*object); }

void Canvas::VisitAll(Kind kind, CanvasVisitor& visitor) {
    ForActiveObjects([&](SceneObject& object) {
        auto* canvas = object.Get<Canvas>();
        if (canvas && canvas->kind == kind && canvas->IsEnabled() && canvas->IsTop())
            VisitWidgets(object, {.place = object.Parent() ? object.Parent()->World() : Placement()}, visitor);
        return false;
    });
}

void Canvas::Fit() {
    if (kind == Kind::InWorld || !IsTop()) return;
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
    auto* camera = top && top->kind == Canvas::Kind::InWorld ? Camera::Main() : nullptr;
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
