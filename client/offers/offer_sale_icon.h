#pragma once
#include "client/ui/menu_timers.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

// The menu's button of a sale offer, with the time that is left.
class OfferSaleIcon : public Component {
public:
    CLASS(OfferSaleIcon, Component)
    FIELDS((OfferSaleInfo::OfferType, OfferSaleInfo::OfferType::None) offerType, (Link<ShopTimer>) timer)
    CALLS(Open)

    Event<OfferSaleInfo::OfferType> OnOpen;

private:
    void Open() { OnOpen(offerType); }
};

}
