#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class OfferPiggyBank;

class BuyPiggyBankWindow : public BaseBehaviour {
public:
    CLASS(BuyPiggyBankWindow, BaseBehaviour)

    virtual void Show() {}
    bool isShowing = false;
    Link<OfferPiggyBank> btnOfferPiggyBank;  // the menu's button that leads here
};

}
