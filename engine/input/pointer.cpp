#include "engine/input/pointer.h"
#include <map>
#include "engine/input/fingers.h"
#include "engine/objects/life.h"
#include "engine/scenes/scenes.h"
#include "engine/space/collider.h"
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphic.h"
#include "engine/window/screen.h"

namespace Engine {

bool Pointers::areOn = true;

namespace {

struct HitFinder : CanvasVisitor {
    Vector2 point;  // of the screen
    bool findsAll;  // that can be seen there, instead of what catches hits
    std::vector<SceneObject*> hits;  // from the back to the front
    std::vector<bool> isInside = {true};

    HitFinder(Vector2 point, bool findsAll) : point(point), findsAll(findsAll) {}
    bool Meets(SceneObject& object, const Surroundings& where) {
        if (Cross(where.place.right, where.place.up) == Vector3()) return false;  // shrunk to nothing
        auto at = PointOn(object, point);
        auto low = object.rectangle->Low(), high = object.rectangle->High();
        return at.x >= low.x && at.x < high.x && at.y >= low.y && at.y < high.y;
    }
    void Show(Graphic& graphic, const Surroundings& where) override {
        bool counts = findsAll ? where.isDrawn && where.tint.a * graphic.color.a > 0
                               : where.catchesHits && graphic.catchesHits;
        if (!counts || !isInside.back()) return;
        if (!hits.empty() && hits.back() == graphic.object) return;
        if (Meets(*graphic.object, where)) hits.push_back(graphic.object);
    }
    void BeginClip(SceneObject& object, const Surroundings& where) override {
        isInside.push_back(isInside.back() && Meets(object, where));
    }
    void EndClip() override { isInside.pop_back(); }
};

struct Press {
    PointerEvent event;
    Link<SceneObject> hit;      // under the finger now
    Link<SceneObject> clicked;  // hears of the click when the finger is still over it at the end
    Link<SceneObject> begin;    // where the press hit
    Link<SceneObject> entered;
    bool isDragging = false;
};
std::map<int, Press> presses;

SceneObject* FindHit(PointerEvent& event) {
    event.world = {};
    auto hits = Pointers::HitsAt(event.position);
    auto solid = CastRayFromScreen(event.position);
    if (solid) event.world = solid->point;
    if (!hits.empty()) return hits.front();
    return solid ? solid->collider->object : nullptr;
}

void Enter(Press& press) {
    auto* next = press.hit.Get();
    while (next && !Pointers::Handles<IPointerEnter>(next) && !Pointers::Handles<IPointerExit>(next))
        next = next->Parent();
    if (press.entered == next) return;
    Link<SceneObject> entered = next;
    Pointers::Tell(press.entered, &IPointerExit::OnPointerExit, &press.event);
    press.entered = entered;
    Pointers::Tell(press.entered, &IPointerEnter::OnPointerEnter, &press.event);
}

void Begin(Press& press) {
    press.begin = press.hit;
    Enter(press);
    press.event.pressed = Pointers::Nearest<IPointerDown>(press.hit);
    press.clicked = Pointers::Nearest<IPointerClick>(press.hit);
    Pointers::Tell(press.event.pressed, &IPointerDown::OnPointerDown, &press.event);
    if (!press.event.pressed) press.event.pressed = press.clicked;
}

bool WantsDrag(const SceneObject& object, const PointerEvent& event) {
    bool isWanted = true;
    for (auto& component : object.ComponentList()) {
        auto* handler = component->IsEnabled() ? dynamic_cast<IBeginDrag*>(component.get()) : nullptr;
        if (handler && handler->WantsDrag(event)) return true;
        isWanted &= !handler;
    }
    return isWanted;
}

// When nobody wants it, the nearest gets it after all: a drag is no click.
SceneObject* DragTarget(Press& press) {
    SceneObject* first = nullptr;
    for (auto* object = press.begin.Get(); object; object = object->Parent()) {
        if (!Pointers::Handles<IDrag>(object) && !Pointers::Handles<IBeginDrag>(object)) continue;
        if (!first) first = object;
        if (WantsDrag(*object, press.event)) return object;
    }
    return first;
}

void Move(Press& press) {
    Enter(press);
    if (!press.isDragging) {
        float threshold = 10 * Screen::dpi / 160;
        auto way = press.event.position - press.event.pressPosition;
        if (way.x * way.x + way.y * way.y < threshold * threshold) return;
        press.event.dragged = DragTarget(press);
        if (!press.event.dragged) return;
        press.isDragging = true;
        // The button under a finger that scrolls its list is no longer pressed.
        if (press.event.pressed != press.event.dragged)
            Pointers::Tell(std::exchange(press.event.pressed, nullptr), &IPointerUp::OnPointerUp, &press.event);
        Pointers::Tell(press.event.dragged, &IBeginDrag::OnBeginDrag, &press.event);
    }
    if (press.event.change != Vector2()) Pointers::Tell(press.event.dragged, &IDrag::OnDrag, &press.event);
}

// An impatient finger taps twice. A button that has just come under it, in place of what it has tapped, doesn't
// feel the second tap, which wasn't meant for it. A new scene takes longer to be seen.
constexpr float ToBeSeen = 0.5f, SceneToBeSeen = 1;
struct LastTap {
    Link<SceneObject> on, below;  // what it has tapped, and what a further tap would meet
    Vector2 place;
    String scene;
    float since = 1000;  // seconds since something else has come below
} lastTap;

void WatchLastTap() {
    lastTap.since += Clock::UnscaledTime();
    if (lastTap.since > 3) return;  // he has looked up meanwhile
    auto hits = Pointers::HitsAt(lastTap.place);
    auto* below = hits.empty() ? nullptr : Pointers::Nearest<IPointerClick>(hits.front());
    if (below != lastTap.below) lastTap.since = std::min(lastTap.since, 0.f);
    auto scene = Scenes::ActiveName();
    if (std::exchange(lastTap.scene, scene) != scene) lastTap.since = ToBeSeen - SceneToBeSeen;
    lastTap.below = below;
}

bool IsMeant(const Press& press) {
    auto way = press.event.position - lastTap.place;
    float near = 24 * Screen::dpi / 160;
    bool isSecond = way.x * way.x + way.y * way.y < near * near && lastTap.since < ToBeSeen;
    if (isSecond && press.clicked != lastTap.on && press.clicked->Get<Button>()) return false;
    lastTap = {press.clicked, press.clicked, press.event.position, Scenes::ActiveName(), ToBeSeen};
    return true;
}

void End(Press& press) {
    auto& event = press.event;
    Link<SceneObject> below = press.hit;
    Pointers::Tell(event.pressed, &IPointerUp::OnPointerUp, &event);
    if (!press.isDragging) {
        if (press.clicked && Pointers::Nearest<IPointerClick>(below) == press.clicked && IsMeant(press))
            Pointers::Tell(press.clicked, &IPointerClick::OnPointerClick, &event);
    } else {
        Pointers::Tell(Pointers::Nearest<IDrop>(below), &IDrop::OnDrop, &event);
        Pointers::Tell(event.dragged, &IEndDrag::OnEndDrag, &event);
    }
    Pointers::Tell(press.entered, &IPointerExit::OnPointerExit, &event);
}

}

void Pointers::Guard(const Component& whose, const std::function<void()>& call) {
    Life::Guard("A touch", whose, call);
}

static std::vector<SceneObject*> Find(HitFinder finder) {
    Canvas::VisitAll(Canvas::Kind::OnScreen, finder);
    return {finder.hits.rbegin(), finder.hits.rend()};
}
std::vector<SceneObject*> Pointers::HitsAt(Vector2 screenPoint) { return Find({screenPoint, false}); }
std::vector<SceneObject*> Pointers::SeenAt(Vector2 screenPoint) { return Find({screenPoint, true}); }

void Pointers::Run() {
    WatchLastTap();
    if (!areOn) return presses.clear();
    for (auto& finger : std::vector(Fingers::All())) {
        bool isNew = finger.phase == Finger::Down;
        if (!isNew && !presses.contains(finger.id)) continue;
        auto& press = presses[finger.id];
        if (isNew) press = {};
        press.event.finger = finger.id;
        press.event.position = finger.position;
        press.event.change = finger.change;
        if (isNew) press.event.pressPosition = finger.position;
        press.hit = FindHit(press.event);
        if (isNew) Begin(press);
        else Move(press);
        if (!areOn) return presses.clear();
        if (finger.phase != Finger::Up) continue;
        End(press);
        presses.erase(finger.id);
    }
}

void Pointers::Reset() {
    presses.clear();
    areOn = true;
    if (Scenes::ActiveName() == "") lastTap = {};  // the whole game begins anew
}

}
