#pragma once
#include "client/offers/offer_lot.h"
#include "client/offers/offer_window.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

struct BuyOfferCommonSuccessfullyArgs;
struct SetRestoreMainMenuDataArgs;

// Offers that a player gets as he rises, such as the start pack.
class OfferCommonWindow : public OfferWindow {
public:
    CLASS(OfferCommonWindow, OfferWindow)
    using OfferType = OfferCommonInfo::OfferType;
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class OfferCommonParamsList*) _offerCommonParamsList,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS((Link<OfferLot>) lot)

    // Each action runs once: after what the offer brought was shown, or when the player has closed it.
    using WindowBehaviour::Show;
    void Show(OfferType offerType, std::function<void()> actionPurchase, std::function<void()> actionClose);
    void Close() override;  // once he has agreed
    Event<OfferType> OnClosed;  // he may still find the offer in the shop

    OfferContents ContentsOf(OfferType offerType) const;

    void OnEnabled() override;

private:
    void OnClickAcceptCloseStartSession();
    void OnBuyOfferCommonSuccessfully(Ref<BuyOfferCommonSuccessfullyArgs> args);
    void OnRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args);

    OfferType _currentOfferType = OfferType::None;
    std::function<void()> _actionPurchase, _actionClose;
};

}
