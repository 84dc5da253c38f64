#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class OfferPiggyBank;

class BuyPiggyBankWindow : public WindowBehaviour {
public:
    CLASS(BuyPiggyBankWindow, WindowBehaviour)
    FIELDS((Link<OfferPiggyBank>) btnOfferPiggyBank)  // the menu's button that leads here
};

}
