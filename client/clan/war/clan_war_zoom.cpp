#include "client/clan/war/clan_war_zoom.h"
#include <cmath>
#include "engine/input/fingers.h"
#include "engine/motion/moves.h"
#include "engine/ui/canvas.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client {

constexpr float _maxZoom = 1, ZoomTime = 0.1f;

void ClanWarZoom::OnWake() {
    _view = Get<ScrollView>();
    _land = SizeOf(Content());
}

void ClanWarZoom::OnFrame() {
    if (_room != SizeOf(*object)) InitZoomMinMax();  // the phone was unfolded
}

// The sea around the land grows to the shape of the view, so that the smallest zoom shows all of the land.
void ClanWarZoom::InitZoomMinMax() {
    _room = SizeOf(*object);
    _leastZoom = std::min({_room.x / _land.x, _room.y / _land.y, _maxZoom});
    Content().rectangle->SetSize(_room * (1 / _leastZoom));
    ZoomOut();
}

void ClanWarZoom::ZoomOut() { ApplyZoom(_leastZoom, false); }

void ClanWarZoom::Center() {
    SetPivot({0.5f, 0.5f});
    Content().rectangle->anchoredPosition = {};
}

void ClanWarZoom::ZoomBy(float step) {
    auto middle = (object->rectangle->Low() + object->rectangle->High()) * 0.5f;
    auto onScreen = object->World().At({middle.x, middle.y, 0});
    SetPivotAt({onScreen.x, onScreen.y});
    ApplyZoom(Zoom() + step, true);
}

void ClanWarZoom::ApplyZoom(float zoom, bool animate) {
    zoom = std::clamp(zoom, _leastZoom, _maxZoom);
    Tween::StopAll(&Content());
    if (animate) ScaleTo(&Content(), zoom, ZoomTime);
    else Content().SetLocalScale({zoom, zoom, Content().LocalScale().z});
    zoomMinus->interactable = zoom > _leastZoom;
    zoomPlus->interactable = zoom < _maxZoom;
}

// The content stays where it is.
void ClanWarZoom::SetPivot(Vector2 pivot) {
    auto& rectangle = *Content().rectangle;
    auto size = rectangle.Size();
    auto way = pivot - std::exchange(rectangle.pivot, pivot);
    rectangle.anchoredPosition = rectangle.anchoredPosition + Vector2{way.x * size.x, way.y * size.y} * Zoom();
}

void ClanWarZoom::SetPivotAt(Vector2 screenPoint) {
    auto size = SizeOf(Content()), point = PointOn(Content(), screenPoint), pivot = Content().rectangle->pivot;
    SetPivot({pivot.x + point.x / size.x, pivot.y + point.y / size.y});
}

void ClanWarZoom::StartUpdateDoubleTouch() { _takesTwoFingers = Fingers::hasMany = true; }
void ClanWarZoom::StopUpdateDoubleTouch() {
    if (!std::exchange(_takesTwoFingers, false)) return;
    Fingers::hasMany = false;
    EndPinch(nullptr);
}

void ClanWarZoom::OnLateStep() {
    if (!_takesTwoFingers) return;
    const Finger* held[2] = {};
    int count = 0;
    for (auto& finger : Fingers::All())
        if (finger.phase != Finger::Up && count++ < 2) held[count - 1] = &finger;
    if (count == 2) {
        if (!_isPinching) StartPinch(held[0]->position, held[1]->position);
        if (_isPinching) Pinch(held[0]->position, held[1]->position);
    } else if (_isPinching) EndPinch(held[0]);
    // No hex is clicked by a finger that had another beside it.
    if (!count) Content().Get<GroupFader>()->isInteractable = true;
}

static float Distance(Vector2 first, Vector2 second) { return std::hypot(second.x - first.x, second.y - first.y); }

void ClanWarZoom::StartPinch(Vector2 first, Vector2 second) {
    auto hits = Pointers::HitsAt((first + second) * 0.5f);
    if (hits.empty() || !hits.front()->IsBelow(object)) return;  // they are on something that lies over the map
    _isPinching = true;
    _view->horizontal = _view->vertical = false;
    Content().Get<GroupFader>()->isInteractable = false;
    _startPinchDist = std::max(Distance(first, second), 1.f);
    _startPinchZoom = Zoom();
    SetPivotAt((first + second) * 0.5f);
}

void ClanWarZoom::Pinch(Vector2 first, Vector2 second) {
    ApplyZoom(_startPinchZoom * Distance(first, second) / _startPinchDist, false);
    _view->SetPosition(_view->Position());  // within its limits
}

// The finger that stays goes on moving the map.
void ClanWarZoom::EndPinch(const Finger* rest) {
    _isPinching = false;
    _view->horizontal = _view->vertical = true;
    if (!rest) return;
    PointerEvent event{.finger = rest->id, .position = rest->position};
    _view->OnBeginDrag(&event);
}

}
