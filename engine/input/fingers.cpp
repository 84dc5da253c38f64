#include "engine/input/fingers.h"
#include <algorithm>
#include "engine/time/clock.h"

namespace Engine {

bool Fingers::hasMany = false;

namespace {

std::vector<WindowEvent> waiting;
std::vector<Finger> fingers;
std::vector<int> held, wentDown;
String typed;
Vector2 mouse;

Finger* Find(int id) {
    for (auto& finger : fingers)
        if (finger.id == id) return &finger;
    return nullptr;
}

// False when the event must wait: a finger comes, moves and goes in different frames.
bool TakeFinger(const WindowEvent& event) {
    if (event.finger == 0) mouse = event.place;
    if (event.finger != 0 && !Fingers::hasMany) return true;
    auto* finger = Find(event.finger);
    if (event.kind == WindowEvent::FingerDown) {
        if (finger) return false;
        fingers.push_back({event.finger, event.place});
        return true;
    }
    if (!finger || finger->phase == Finger::Up) return true;
    if (finger->phase == Finger::Down) return false;
    finger->change = finger->change + event.place - finger->position;
    finger->position = event.place;
    if (event.kind == WindowEvent::FingerUp) finger->phase = Finger::Up;
    else if (finger->change != Vector2()) finger->phase = Finger::Moved;
    return true;
}

}

const std::vector<Finger>& Fingers::All() { return fingers; }
Vector2 Fingers::MousePosition() { return mouse; }
bool Fingers::IsHeld(int key) { return std::find(held.begin(), held.end(), key) != held.end(); }
bool Fingers::WentDown(int key) { return std::find(wentDown.begin(), wentDown.end(), key) != wentDown.end(); }
const String& Fingers::Typed() { return typed; }
void Fingers::Take(const WindowEvent& event) { waiting.push_back(event); }

void Fingers::BeginFrame() {
    std::erase_if(fingers, [](auto& finger) { return finger.phase == Finger::Up; });
    for (auto& finger : fingers) {
        finger.sinceChange = Clock::UnscaledTime() + (finger.phase == Finger::Still ? finger.sinceChange : 0);
        finger.phase = Finger::Still;
        finger.change = {};
    }
    wentDown.clear();
    typed = "";
    std::vector<int> late;  // fingers with an event that waits; their later ones wait as well
    std::erase_if(waiting, [&](auto& event) {
        switch (event.kind) {
            case WindowEvent::FingerDown:
            case WindowEvent::FingerMoved:
            case WindowEvent::FingerUp: {
                bool isLate = std::find(late.begin(), late.end(), event.finger) != late.end();
                if (!isLate && TakeFinger(event)) return true;
                late.push_back(event.finger);
                return false;
            }
            case WindowEvent::KeyDown:  // again and again while Backspace is held
                if (!IsHeld(event.key)) held.push_back(event.key);
                wentDown.push_back(event.key);
                return true;
            case WindowEvent::KeyUp: std::erase(held, event.key); return true;
            case WindowEvent::Text: typed += event.text; return true;
            default: return true;
        }
    });
}

void Fingers::Reset() {
    waiting.clear();
    fingers.clear();
    held.clear();
    wentDown.clear();
    hasMany = false;
}

}
