#include "client/ui/fps_check.h"
#include "base/text/format.h"
#include "engine/outside/console.h"
#include "engine/time/clock.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void FpsCheck::OnBegin() {
    timeleft = updateInterval;
    if (Get<Text>()) return;
    Console::Warning("UtilityFramesPerSecond needs a Text component!");
    SetEnabled(false);
}

void FpsCheck::OnFrame() {
    if (Clock::FrameTime() <= 0) return;  // the game stands still
    timeleft -= Clock::FrameTime();
    accum += Clock::Scale() / Clock::FrameTime();
    ++frames;
    if (timeleft > 0) return;
    float fps = accum / frames;
    auto* text = Get<Text>();
    text->text = labelText + Format("{0:F2} fps", fps);
    text->color = fps < 10 ? Color{1, 0, 0, 1} : fps < 20 ? Color{1, 0.92156863f, 0.015686275f, 1} : Color{0, 1, 0, 1};
    timeleft = updateInterval;
    accum = 0;
    frames = 0;
}

}
