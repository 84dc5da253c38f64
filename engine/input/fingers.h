#pragma once
#include <vector>
#include "base/values/string.h"
#include "engine/window/window.h"

namespace Engine {

struct Finger {
    enum Phase { Down, Moved, Still, Up };
    int id = 0;
    Vector2 position;       // in pixels from the lower left corner
    Vector2 change;         // since the last frame
    float sinceChange = 0;  // seconds
    Phase phase = Down;
};

// The fingers on the screen, the same all frame. On a desktop the mouse is finger 0 while its button is held.
class Fingers {
public:
    static const std::vector<Finger>& All();
    static bool hasMany;  // without it only the first finger exists

    static Vector2 MousePosition();  // also while nothing is pressed

    // Keys, by the codes of WindowEvent. The phone's back button is Escape.
    static bool IsHeld(int key);
    static bool WentDown(int key);  // in this frame
    static const String& Typed();   // text that came in this frame

    // What the window tells, or a test. It shows from the next frame on; a tap takes two frames.
    static void Take(const WindowEvent& event);

    // By the frame only
    static void BeginFrame();
    static void Reset();
};

}
