#pragma once
#include "client/offers/offer_lot.h"
#include "client/ui/window_behaviour.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

struct BuyOfferCommonSuccessfullyArgs;
struct SetRestoreMainMenuDataArgs;

// Offers that a player gets as he rises, such as the start pack.
class OfferCommonWindow : public WindowBehaviour {
public:
    CLASS(OfferCommonWindow, WindowBehaviour)
    using OfferType = OfferCommonInfo::OfferType;
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class OfferCommonParamsList*) _offerCommonParamsList,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS((Link<OfferLot>) lot, (Link<Image>) blackBack)

    // Each action runs once: after what the offer brought was shown, or when the player has closed it.
    using WindowBehaviour::Show;
    void Show(OfferType offerType, std::function<void()> actionPurchase, std::function<void()> actionClose);
    void Close() override;  // once he has agreed
    Event<OfferType> OnClosed;  // he may still find the offer in the shop

    SceneObject* GetDialogPanel() const { return _mainBackObj; }
    void SetBlackBack(bool visible);  // not while a reward of the road flies here

    void OnEnabled() override;

private:
    void OnClickAcceptCloseStartSession();
    void OnBuyOfferCommonSuccessfully(Ref<BuyOfferCommonSuccessfullyArgs> args);
    void OnRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args);

    OfferType _currentOfferType = OfferType::None;
    std::function<void()> _actionPurchase, _actionClose;
};

}
