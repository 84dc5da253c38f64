#pragma once
#include "client/offers/offer_lot.h"
#include "client/ui/window_behaviour.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

// The two packs for a new player
class OfferStarterWindow : public WindowBehaviour {
public:
    CLASS(OfferStarterWindow, WindowBehaviour)
    NEEDS((class AnalyticsController*) _analyticsController, (class OfferStarterParamsList*) _offerStarterParamsList)
    FIELDS((Link<OfferLot>) general, (Link<OfferLot>) captain)

    using WindowBehaviour::Show;
    void Show(String source);  // who opened it: "Force" or "Icon"
    void Close() override { HideWndAnim(); }

    String Source;

private:
    void ShowPack(OfferLot& lot, OfferStarterInfo::OfferType type);
};

}
