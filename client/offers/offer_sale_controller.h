#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The timed sale offers of the menu.
class OfferSaleController : public BaseBehaviour {
public:
    CLASS(OfferSaleController, BaseBehaviour)
};

}
