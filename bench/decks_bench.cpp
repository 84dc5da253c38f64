// What the decks screen costs with every card: to open it, to sort it, and a frame while it scrolls. It is drawn with
// OpenGL functions that do nothing.
//     build/play/decks_bench
#include "bench/frames.h"
#include "bench/log_in.h"
#include "client/deck/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/init/network_controller.h"
#include "client/ui/horizontal_scroll_snap.h"
#include "engine/scenes/find.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"

using namespace Kestrova;
using namespace Kestrova::Client;

template <class Action> static void MeasureOnce(const char* what, Action action) {
    auto begin = std::chrono::steady_clock::now();
    action();
    std::chrono::duration<double, std::milli> spent = std::chrono::steady_clock::now() - begin;
    std::printf("%s: %.2f ms\n", what, spent.count());
}

extern "C" int drawCalls;

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    LogIn("veteran");
    Display display("", 1080, 1920);
    display.RunFrame();  // from now on each frame is drawn
    Scenes::Load("main_menu");
    MeasureOnce("the menu with all its cards", [] { Frame::Run(); Frame::Run(); });
    FindFirst<NetworkController>()->SetEnabled(false);  // there is no line to watch
    auto& decks = *FindFirst<DeckController>();
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Deck));
    for (int i = 0; i < 60; ++i) Frame::Run();
    MeasureOnce("to open the decks", [&] { decks.PreOpen(); decks.PostOpen(); Frame::Run(); });
    MeasureOnce("to sort them", [&] { decks.SetSorting(); Frame::Run(); });
    float scrolled = 0;
    drawCalls = 0;
    MeasureFrames(decks.deckControllerReference->cardsInStoreSize->object->ChildCount(), "cards that scroll", 300, [&] {
        decks.deckControllerReference->ScrollToPosImmediately(scrolled += 5);
    });
    std::printf("    %d draw calls\n", drawCalls / 300);
    Core::Destroy();
}
