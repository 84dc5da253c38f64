#include "engine/window/display.h"
#include "engine/effects/renderer.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/scenes/find.h"
#include "engine/sound/audio_source.h"
#include "engine/space/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_painter.h"
#include "engine/window/screen.h"

namespace Engine {

Display::Display(const char* title, int width, int height) : window(title, width, height) {
    Screen::dpi = window.Dpi();
    TryParse("friend", canvases.side);
    view.canvases.side = canvases.side;
}

void Display::Run() {
    while (!Frame::IsOver()) {
        RunFrame();
        Frame::AwaitNext();
    }
}

// The frame in which the player leaves still runs: what is saved then is written at its end.
void Display::RunFrame() {
    if (!std::exchange(isRunning, true)) Frame::At(Frame::Draw, [this] {
        Draw();
        speaker.Play(AudioSource::Sounds());
    });
    bool wasAway = isAway;
    for (auto& event : window.TakeEvents()) Take(event);
    Screen::size = {float(window.width), float(window.height)};
    if (wasAway && isAway) return window.Wait();
    Frame::Run();
    window.Show();
}

void Display::Take(const WindowEvent& event) {
    switch (event.kind) {
        case WindowEvent::Left: isAway = true; speaker.Play({}); return Frame::Leave();
        case WindowEvent::Returned: if (std::exchange(isAway, false)) Frame::Return(); return;
        case WindowEvent::Quit: isAway = false; return Frame::Quit();
        default: Fingers::Take(event);
    }
}

void Display::Draw() {
    FindAll(cameras);
    std::erase_if(cameras, [](auto* camera) { return !camera->IsOn(); });
    std::stable_sort(cameras.begin(), cameras.end(), [](auto* a, auto* b) { return a->rank < b->rank; });
    stage.Begin(window.width, window.height, cameras.empty() ? Color{0, 0, 0, 1} : cameras[0]->background,
                window.left);

    for (auto* camera : cameras) DrawWorld(*camera);
    DrawCanvases();
}

void Display::DrawWorld(const Camera& camera) {
    view.Clear();
    auto eye = camera.object->World();
    auto renderers = Renderer::All();
    std::stable_sort(renderers.begin(), renderers.end(), [](auto* a, auto* b) { return a->Order() < b->Order(); });
    for (auto* renderer : renderers) renderer->Paint(view, eye);
    CanvasPainter painter(view.canvases);
    Canvas::VisitAll(Canvas::Kind::InWorld, painter);
    view.fog = camera.fog ? camera.fog->GetColor("_Color") : Color{0, 0, 0, 0};
    stage.Draw(view, camera.View());
}

void Display::DrawCanvases() {
    canvases.quads.clear();
    CanvasPainter painter(canvases);
    canvases.SetPlane({});
    canvases.Cut({}, Screen::size);
    Canvas::VisitAll(Canvas::Kind::OnScreen, painter);
    canvases.Uncut();
    stage.DrawCanvas(canvases, Screen::size);
}

}
