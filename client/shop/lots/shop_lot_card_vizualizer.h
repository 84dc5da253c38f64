#pragma once
#include "client/deck/cards/card_visualizer.h"
#include "client/shop/lots/shop_lot_common_vizualizer.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Copies of a card on sale.
struct ShopCard {
    CardInfo::CardType cardType = CardInfo::CardType::None;
    int count = 0;        // copies that are left, all sold together; NoCount shows none
    int price = 0;        // for all of them
    bool isRent = false;  // to be lent: so it says nothing of the player's own copies

    static constexpr int NoCount = -1;
};

// An item that is a card, with what the player has of it.
class ShopLotCardVizualizer : public ShopLotCommonVizualizer {
public:
    CLASS(ShopLotCardVizualizer, ShopLotCommonVizualizer)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (class CardLooks*) _cardLooks,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<CardVisualizer>) cardVisualizer,
        (Link<Text>) soldOutText,
        (Link<Text>) cardCountText,
        (Link<SceneObject>) adsImage)  // in place of the price, where a video pays

    void UpdateCardData(const ShopCard& card, const ShopLotDefault& lotData, bool isAllowBuying, bool canBeForAds);
    // Who has never paid for anything may take cheap copies of common cards for a video.
    static bool IsCheap(int price, CardInfo::CardRarity rarity) {
        return price < 100 && (rarity == CardInfo::CardRarity::Common || rarity == CardInfo::CardRarity::Rare);
    }

    void OnWake() override { BuildUp(); }

private:
    void ShowCard(const ShopCard& card, bool isAllowBuying);
};

}
