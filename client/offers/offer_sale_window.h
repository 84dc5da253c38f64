#pragma once
#include <deque>
#include "client/offers/offer_lot.h"
#include "client/offers/offer_window.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

class ShopTimer;
struct BuyOfferSaleSuccessfullyArgs;
struct OfferSalePack;

// The packs of a sale offer, side by side, and how long they can be had. Offers that begin together come one after the
// other.
class OfferSaleWindow : public OfferWindow {
public:
    CLASS(OfferSaleWindow, OfferWindow)
    using OfferType = OfferSaleInfo::OfferType;
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class CardDataListController*) _cardDataListController,
        (class OfferSaleParamsList*) _offerSaleParamsList,
        (class ProfileController*) _profileController,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class OfferSaleInfoWindow>) _offerSaleInfoWindow,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) offerName,
        (Link<ShopTimer>) labelTimer,
        (List<Link<OfferLot>>) lots,
        (Color) rareColor,
        (Color) epicColor)

    using WindowBehaviour::Show;
    void Show(OfferType offerType, String source);  // who opened it: "Force", "Icon" or "ShopPanel"
    void ShowWnd() override;
    void Hide() override;
    void Close() override;

    // Which packs a player is offered depends on what he has paid so far, or on the card that the offer is about.
    int FirstPack(OfferType offerType) const;
    Color GetColorByRarity(CardInfo::CardRarity rarity) const;

    void OnEnabled() override;

private:
    void Open(OfferType offerType);
    void ShowPacks();
    bool IsAboutCard() const;
    OfferContents ContentsOf(const OfferSalePack& pack) const;
    void ShowInfo(const OfferSalePack& pack, const CommonChestInfo& chestInfo);
    CardInfo::CardRarity FeaturedRarity() const;
    void OnBuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args);

    OfferType _currentOfferType = OfferType::None;
    std::deque<OfferType> _next;
};

}
