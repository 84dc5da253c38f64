#pragma once
#include <functional>

namespace Engine {

// Calculates on a thread of its own, one thing after the other, so that no frame waits for it. The work may touch only
// what it was given. What it returns runs on the main thread, at the start of a later frame.
void Aside(std::function<std::function<void()>()> work);

}
