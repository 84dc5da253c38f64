#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Asks whether to buy or rent the cards of a shop item.
class BuyCardsWindow : public WindowBehaviour {
public:
    CLASS(BuyCardsWindow, WindowBehaviour)

    bool isRentCard = false;
};

}
