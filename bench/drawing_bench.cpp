// Measures our own share of drawing: the sample scene with OpenGL functions that do nothing (empty_gl.cpp).
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"

using namespace Engine;

extern "C" int drawCalls;

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    Display display("", 1080, 1920);
    Scenes::Load("sample");
    for (int i = 0; i < 60; ++i) display.RunFrame();

    constexpr int frames = 300;
    drawCalls = 0;
    auto begin = std::chrono::steady_clock::now();
    for (int i = 0; i < frames; ++i) display.Draw();
    std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - begin;
    std::printf("drawing the sample scene: %.2f ms a frame (at most 2), %d draw calls (at most 40)\n",
                taken.count() / frames, drawCalls / frames);
}
