#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The shop's special offers.
class PanelShopSpecial : public BaseBehaviour {
public:
    CLASS(PanelShopSpecial, BaseBehaviour)

    virtual void UpdateSize() {}  // to the buttons that are shown
    virtual void ShowPromoImmediately([[maybe_unused]] String placementId) {}
};

}
