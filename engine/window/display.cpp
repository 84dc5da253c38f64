#include "engine/window/display.h"
#include "engine/draw/picture.h"
#include "engine/effects/renderer.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/objects/scratch.h"
#include "engine/sound/audio_source.h"
#include "engine/space/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_painter.h"
#include "engine/window/screen.h"

namespace Engine {

Display::Display(const char* title, int width, int height) : window(title, width, height) {
    Screen::size = {float(window.width), float(window.height)};  // services ask for it before the first frame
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

// The frame in which the player leaves still runs, without a sound: what is saved then is written at its end.
void Display::RunFrame() {
    if (!std::exchange(isRunning, true)) {
        DrawGlyphsAhead();
        Frame::At(Frame::Draw, [this] {
            Draw();
            isAway ? speaker.Play({}) : speaker.Play(AudioSource::Sounds());
        });
    }
    bool wasAway = isAway;
    for (auto& event : window.TakeEvents()) Take(event);
    Screen::size = {float(window.width), float(window.height)};
    if (wasAway && isAway) return window.Wait();
    Frame::Run();
    window.Show();
}

void Display::Take(const WindowEvent& event) {
    switch (event.kind) {
        case WindowEvent::Left: isAway = true; return Frame::Leave();
        case WindowEvent::Returned: if (std::exchange(isAway, false)) Frame::Return(); return;
        case WindowEvent::Quit: isAway = false; return Frame::Quit();
        default: Fingers::Take(event);
    }
}

// Equal ones stay as they are. Hardly ever is there anything to do, and only then it asks for memory.
template <class Item, class Rank> static void SortBy(std::vector<Item>& items, Rank rank) {
    auto isLower = [&](Item a, Item b) { return rank(a) < rank(b); };
    if (!std::is_sorted(items.begin(), items.end(), isLower)) std::stable_sort(items.begin(), items.end(), isLower);
}

void Display::Draw() {
    cameras = Camera::All();
    SortBy(cameras, [](auto* camera) { return camera->rank; });
    stage.Begin(window.width, window.height, cameras.empty() ? Color{0, 0, 0, 1} : cameras[0]->background,
                window.left);
    for (auto* camera : cameras) DrawWorld(*camera);
    DrawCanvases();
}

void Display::DrawWorld(const Camera& camera) {
    view.Clear();
    auto eye = camera.object->World();
    Scratch<Renderer*> renderers;
    renderers.items = Renderer::All();
    SortBy(renderers.items, [](auto* renderer) { return renderer->Order(); });
    CanvasPainter onGround(view.air), painter(view.canvases);
    Canvas::VisitAll(Canvas::Kind::OnGround, onGround);  // bright in the fog, too, but below smoke and the like
    for (auto* renderer : renderers.items) renderer->Paint(view, eye);
    Canvas::VisitAll(Canvas::Kind::InWorld, painter);
    view.fog = {0, 0, 0, 0};
    if (auto* fog = camera.fog.Get()) {
        view.fog = fog->GetColor("_Color");
        view.fogOverlay = {fog->picture, fog->GetColor("_ColorOverlayTex"),
                           {fog->Number("_OffsetX"), fog->Number("_OffsetY")}, fog->Number("_ScaleCeil")};
    }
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
