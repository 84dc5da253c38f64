#include "engine/ui/scroll_view.h"
#include <algorithm>
#include "engine/time/clock.h"
#include "engine/ui/canvas.h"

namespace Engine {

namespace {

Vector2 ScaledSize(const SceneObject& object) {
    auto size = SizeOf(object);
    return {size.x * object.LocalScale().x, size.y * object.LocalScale().y};
}

}

bool ScrollView::HasContent() const {
    return content && content->rectangle && content->Parent() && content->Parent()->rectangle;
}

Vector2 ScrollView::Range() const {
    auto room = ScaledSize(*content) - SizeOf(*content->Parent());
    return {std::max(room.x, 0.f), std::max(room.y, 0.f)};
}

Vector2 ScrollView::Begin() const {
    auto place = content->LocalPosition();
    auto low = content->rectangle->Low();
    auto scale = content->LocalScale();
    return Vector2{place.x + low.x * scale.x, place.y + low.y * scale.y} - content->Parent()->rectangle->Low();
}

Vector2 ScrollView::Position() const {
    if (!HasContent()) return {0, 1};
    auto range = Range(), begin = Begin();
    return {range.x > 0 ? -begin.x / range.x : 0, range.y > 0 ? -begin.y / range.y : 1};
}

void ScrollView::SetPosition(Vector2 position) {
    if (!HasContent()) return;
    auto range = Range(), begin = Begin();
    auto part = [](float share) { return std::clamp(share, 0.f, 1.f); };
    Vector2 way = {range.x > 0 ? -part(position.x) * range.x - begin.x : 0,
                   range.y > 0 ? -part(position.y) * range.y - begin.y : 0};
    speed = {};  // a glide would carry it on from there
    MoveBy(way);
    TellChange();
}

void ScrollView::MoveBy(Vector2 way) {
    if (way == Vector2()) return;
    auto place = content->LocalPosition();
    content->SetLocalPosition({place.x + way.x, place.y + way.y, place.z});
}

// Content that is smaller than the view stands at its upper left end.
void ScrollView::KeepInRange() {
    auto begin = Begin();
    auto room = SizeOf(*content->Parent()) - ScaledSize(*content);
    Vector2 kept = {room.x >= 0 ? 0 : std::clamp(begin.x, room.x, 0.f),
                    room.y >= 0 ? room.y : std::clamp(begin.y, room.y, 0.f)};
    auto way = kept - begin;
    MoveBy({horizontal && std::abs(way.x) > 0.001f ? way.x : 0, vertical && std::abs(way.y) > 0.001f ? way.y : 0});
}

void ScrollView::TellChange() {
    auto now = Position();
    if (std::abs(now.x - told.x) < 1e-5f && std::abs(now.y - told.y) < 1e-5f) return;
    told = now;
    onScroll(now);
}

bool ScrollView::WantsDrag(const PointerEvent& event) {
    auto way = event.position - event.pressPosition;
    return std::abs(way.x) > std::abs(way.y) ? horizontal : vertical;
}

void ScrollView::OnBeginDrag(PointerEvent* event) {
    if (!event || !HasContent()) return;
    isDragging = true;
    speed = {};
    grip = PointOn(*content->Parent(), event->position);
}

void ScrollView::OnDrag(PointerEvent* event) {
    if (!event || !isDragging || !HasContent()) return;
    auto point = PointOn(*content->Parent(), event->position);
    auto way = point - grip;
    grip = point;
    way = {horizontal ? way.x : 0, vertical ? way.y : 0};
    MoveBy(way);
    KeepInRange();
    float seconds = std::max(Clock::UnscaledTime(), 0.001f);
    speed = speed * 0.5f + way * (0.5f / seconds);
    lastMove = Clock::RealTime();
    TellChange();
}

// A finger that has come to rest throws nothing when it leaves. A glide loses most of its speed within a second.
void ScrollView::OnFrame() {
    if (isDragging && Clock::RealTime() - lastMove > 0.1) speed = {};
    if (isDragging || speed == Vector2() || !HasContent()) return;
    float seconds = Clock::UnscaledTime();
    speed = speed * std::pow(0.1f, seconds);
    if (!glides || std::abs(speed.x) + std::abs(speed.y) < 1) speed = {};
    MoveBy(speed * seconds);
}

// A row with a canvas of its own is neither drawn nor touched while it is out of sight. So a list of hundreds scrolls as
// smoothly as a short one.
static void ShowRowsInSight(const SceneObject& content) {
    auto& view = *content.Parent()->rectangle;
    auto begin = content.LocalPosition();
    auto scale = content.LocalScale();
    for (auto* row : content.ChildList()) {
        auto* sheet = row->IsActiveSelf() ? row->Get<Canvas>() : nullptr;
        if (!sheet) continue;
        auto place = row->LocalPosition();
        Vector2 low = {begin.x + (place.x + row->rectangle->Low().x) * scale.x,
                       begin.y + (place.y + row->rectangle->Low().y) * scale.y};
        Vector2 high = {low.x + SizeOf(*row).x * scale.x, low.y + SizeOf(*row).y * scale.y};
        constexpr float least = 1;  // which a page may stand out when it comes to rest
        sheet->isDrawn = sheet->isTouched = low.x + least < view.High().x && low.y + least < view.High().y &&
                                            high.x - least > view.Low().x && high.y - least > view.Low().y;
    }
}

void ScrollView::OnLateStep() {
    if (!HasContent()) return;
    KeepInRange();
    TellChange();
}

// A list may have become shorter.
void ScrollView::Settle() {
    if (!HasContent()) return;
    KeepInRange();
    ShowRowsInSight(*content);
}

void ScrollView::OnDisabled() {
    Layout::OnDisabled();
    isDragging = false;
    speed = {};
}

}
