#pragma once
#include <cstdlib>
#include "engine/window/window.h"

// One window without a display for all tests. It stays open to the end, because the leak checker can't see into a
// driver that is unloaded.
inline Engine::Window& OffscreenWindow() {
    static auto& window = (setenv("SDL_VIDEODRIVER", "offscreen", true), *new Engine::Window("test", 200, 200));
    return window;
}
