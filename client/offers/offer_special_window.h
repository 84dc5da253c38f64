#pragma once
#include "client/offers/offer_lot.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Common::Data { struct OfferRewardElement; }

namespace Kestrova::Client {

// A promo offer, as the server made it up
class OfferSpecialWindow : public WindowBehaviour {
public:
    CLASS(OfferSpecialWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (Profile*) _profile,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS((Link<Image>) offerImg, (Link<Text>) titleText, (Link<Text>) descriptionText, (Link<OfferLot>) lot)

    using WindowBehaviour::Show;
    void Show(String offerId, Ref<OfferRewardElement> reward, std::function<void(String)> actionClose);
    void Close() override;

    static OfferContents ContentsOf(const OfferRewardElement& reward);

    void OnEnabled() override;

private:
    String _offerId;
    std::function<void(String)> _actionClose;
};

}
