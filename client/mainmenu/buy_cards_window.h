#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Asks whether to buy or rent the cards of a shop item.
class BuyCardsWindow : public BaseBehaviour {
public:
    CLASS(BuyCardsWindow, BaseBehaviour)

    virtual void Hide() {}
    bool isShowing = false;
    bool isRentCard = false;
};

}
