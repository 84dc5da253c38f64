#include "engine/ui/scroll_bar.h"
#include <algorithm>
#include "engine/ui/canvas.h"

namespace Engine {

float ScrollBar::Value() const {
    if (!view) return 0;
    return isFlat ? view->Position().x : view->Position().y;
}

void ScrollBar::SetValue(float value) {
    if (!view) return;
    auto position = view->Position();
    (isFlat ? position.x : position.y) = value;
    view->SetPosition(position);
}

void ScrollBar::OnDrag(PointerEvent* event) {
    if (!event) return;
    auto point = PointOn(*object, event->position) - object->rectangle->Low();
    auto room = SizeOf(*object), size = handle ? SizeOf(*handle) : Vector2();
    auto part = [](float at, float handle, float whole) { return (at - handle / 2) / std::max(whole - handle, 1.f); };
    SetValue(isFlat ? part(point.x, size.x, room.x) : part(point.y, size.y, room.y));
}

void ScrollBar::OnLateStep() {
    if (!handle || !handle->rectangle || !view || !view->HasContent()) return;
    auto room = SizeOf(*view->content->Parent()), content = SizeOf(*view->content);
    float seen = isFlat ? room.x / std::max(content.x, 1.f) : room.y / std::max(content.y, 1.f);
    seen = std::clamp(seen, 0.05f, 1.f);
    float from = std::clamp(Value(), 0.f, 1.f) * (1 - seen);
    auto& rectangle = *handle->rectangle;
    (isFlat ? rectangle.anchorMin.x : rectangle.anchorMin.y) = from;
    (isFlat ? rectangle.anchorMax.x : rectangle.anchorMax.y) = from + seen;
}

}
