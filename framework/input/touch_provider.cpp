#include "framework/input/touch_provider.h"
#include "engine/time/clock.h"

namespace Vantrel {

// The screen's finger 0 is the mouse while its button is held.
void MouseTouchProvider::Update() {
    bool wasHeld = !touches.empty() && touches[0].phase != Finger::Up;
    touches.clear();
    Finger touch = {.id = 1, .position = Fingers::MousePosition(), .phase = Finger::Up};
    for (auto& finger : Fingers::All())
        if (finger.id == 0) touch.phase = finger.phase;
    if (touch.phase == Finger::Up && !wasHeld) return;
    if (touch.phase != Finger::Down) {
        touch.sinceChange = float(Clock::Time() - lastTime);
        if (touch.phase != Finger::Up) touch.change = touch.position - lastPosition;
    }
    touches.push_back(touch);
    lastPosition = touch.position;
    lastTime = Clock::Time();
}

}
