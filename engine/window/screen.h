#pragma once
#include <algorithm>
#include <cmath>
#include "base/values/names.h"
#include "base/values/vector2.h"

namespace Engine {

// What the player looks at, in pixels. The window keeps it; without one it is a common phone's.
struct Screen {
    static inline Vector2 size = {1080, 1920};
    static inline float dpi = 320;

    // The game stands upright: a wider window keeps both sides free.
    static Vector2 Within(Vector2 window) { return {std::min(window.x, std::floor(window.y * 3 / 4)), window.y}; }
};

}
