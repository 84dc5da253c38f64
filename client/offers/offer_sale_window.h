#pragma once
#include <deque>
#include "client/offers/offer_lot.h"
#include "client/ui/window_behaviour.h"
#include "common/data/offer.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ShopTimer;
struct BuyOfferSaleSuccessfullyArgs;

// The packs of a sale offer, side by side, and how long they can be had. Offers that begin together come one after the
// other.
class OfferSaleWindow : public WindowBehaviour {
public:
    CLASS(OfferSaleWindow, WindowBehaviour)
    using OfferType = OfferSaleInfo::OfferType;
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class CardDataListController*) _cardDataListController,
        (class ClientRpcController*) _clientRpcController,
        (class OfferSaleParamsList*) _offerSaleParamsList,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Time*) _time,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class OfferSaleController>) _offerSaleController,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) offerName,
        (Link<ShopTimer>) labelTimer,
        (List<Link<OfferLot>>) lots)

    using WindowBehaviour::Show;
    void Show(OfferType offerType, String source);  // who opened it: "Force", "Icon" or "ShopPanel"
    void Hide() override;
    void Close() override;
    void EndTimerOfferType(OfferType offerType);  // the offer is over

    // Which packs a player is offered depends on what he has paid so far, or on the card that the offer is about.
    int FirstPack(OfferType offerType) const;

    void OnEnabled() override;

private:
    void Open(OfferType offerType);
    void ShowPacks();
    void InitTimer();
    CardInfo::CardRarity FeaturedRarity() const;
    void OnBuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args);

    OfferType _currentOfferType = OfferType::None;
    std::deque<OfferType> _next;
};

}
