#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Offers a battle with the German deck, and then the deck.
class TryGermanDeckWindow : public WindowBehaviour {
public:
    CLASS(TryGermanDeckWindow, WindowBehaviour)

    using WindowBehaviour::Show;
    virtual void Show([[maybe_unused]] std::function<void()> actionClose) {}
    virtual void SetEndOfferTryGermanDeck() {}  // its countdown goes on, or the offer ends
    virtual void SetBlackBack([[maybe_unused]] bool visible) {}

    Event<> EndOfferTimer;
};

}
