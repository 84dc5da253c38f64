#pragma once
#include "client/shop/lots/shop_lot_card_vizualizer.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Offers all copies of a card that the shop has, and shows how far they lead to its next level.
class BuyCardsWindow : public WindowBehaviour {
public:
    CLASS(BuyCardsWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (CardDataListController*) _cardDataListController,
        (class CardRarityController*) _cardRarityController,
        (Reference<class DeckController>) _deckController,
        (ProfileController*) _profileController,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Image>) iconCard,
        (Link<Text>) titleText,
        (Link<Text>) cardMaxCountText,
        (Link<Text>) cardRarityText,
        (Link<SceneObject>) panelPrice,
        (Link<Text>) priceSeveralText,
        (Link<SceneObject>) panelAds,       // in place of the price, for a player who has never paid
        (Link<Image>) cardFillBlue,
        (Link<Image>) cardFillGreen,        // the copies suffice
        (Link<Text>) cardUpgradeText,
        (Color) enoughMoneyColor,
        (Color) notEnoughMoneyColor)
    CALLS(Buy, ShowAds, ShowCardInfo)

    Event<> OnHide;
    CardInfo::CardType currentCardType = CardInfo::CardType::None;
    bool IsRentCard = false;

    using WindowBehaviour::Show;
    void Show(const ShopCard& card, bool isRentCard, bool isCheckPayer, bool isUnasked);  // then it waits for others
    // Also while it is open, when the item changes. The actions have to close it.
    void UpdateInfo(const ShopCard& card, std::function<void()> onBuySeveralClick, std::function<void()> onAdsShowClick);
    void Hide() override;
    void ShowCardInfo();

private:
    void CardFill(int currentCount, int maxCount);
    void Buy() { if (_onBuy) _onBuy(); }
    void ShowAds() { if (_onAds) _onAds(); }

    std::function<void()> _onBuy, _onAds;
};

}
