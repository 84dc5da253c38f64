#pragma once
#include <deque>
#include "client/offers/offer_lot.h"
#include "client/ui/window_behaviour.h"
#include "common/data/offer.h"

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
        (class OfferSaleParamsList*) _offerSaleParamsList,
        (class ProfileController*) _profileController,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) offerName,
        (Link<ShopTimer>) labelTimer,
        (List<Link<OfferLot>>) lots)

    using WindowBehaviour::Show;
    void Show(OfferType offerType, String source);  // who opened it: "Force", "Icon" or "ShopPanel"
    void ShowWnd() override;
    void Hide() override;
    void Close() override;

    // Which packs a player is offered depends on what he has paid so far, or on the card that the offer is about.
    int FirstPack(OfferType offerType) const;

    void OnEnabled() override;

private:
    void Open(OfferType offerType);
    void ShowPacks();
    CardInfo::CardRarity FeaturedRarity() const;
    void OnBuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args);

    OfferType _currentOfferType = OfferType::None;
    std::deque<OfferType> _next;
};

}
