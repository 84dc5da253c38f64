#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

// Offers that a player gets as he rises, such as the battle pass.
class OfferCommonWindow : public WindowBehaviour {
public:
    CLASS(OfferCommonWindow, WindowBehaviour)

    using WindowBehaviour::Hide;
    using WindowBehaviour::Show;
    virtual void Show(OfferCommonInfo::OfferType, [[maybe_unused]] std::function<void()> actionPurchase,
                      [[maybe_unused]] std::function<void()> actionClose) {}
    virtual void Hide(OfferCommonInfo::OfferType, [[maybe_unused]] int levelPlayer) {}
};

}
