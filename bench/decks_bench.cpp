// What the decks screen costs with every card: to open it, to sort it, and a frame while it scrolls.
//     build/play/decks_bench
#include "bench/menu.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"

using namespace Kestrova;
using namespace Kestrova::Client;

int main() {
    Menu menu;
    auto measureOnce = [](const char* what, auto action) {
        double begin = MillisecondsSpent();
        action();
        std::printf("%s: %.2f ms\n", what, MillisecondsSpent() - begin);
    };
    auto& decks = *FindFirst<DeckController>();
    menu.MoveTo(PanelScreenType::Deck);
    measureOnce("to open the decks", [&] { decks.PreOpen(); decks.PostOpen(); Frame::Run(); });
    measureOnce("to sort them", [&] { decks.SetSorting(); Frame::Run(); });
    auto& screen = *decks.deckControllerReference;
    float scrolled = 0;
    menu.Measure(screen.cardsInStoreSize->object->ChildCount(), "cards that scroll", [&] {
        screen.ScrollToPosImmediately(scrolled += 5);
    });
}
