#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class ShopController : public BaseBehaviour {
public:
    CLASS(ShopController, BaseBehaviour)

    virtual void ScrollToTokens() {}
};

}
