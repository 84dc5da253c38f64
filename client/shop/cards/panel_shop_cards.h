#pragma once
#include "client/ads/ads_controller.h"
#include "client/shop/lots/shop_lot_card_vizualizer.h"
#include "engine/motion/animator.h"

namespace Engine { class Button; }
namespace Kestrova::Common::Data {
struct PlayerShopCards;
struct PlayerShopCardsElement;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class Answer;
class ShopTimer;

// The shop's cards: those of the day, which the server rolls anew when their time is over or the player swaps them, and
// one that can be rented. On one day of the week a free pack lies in place of them.
//
// One source file per subject, beside this one: daily_cards.cpp, swapping.cpp, renting.cpp, buying.cpp, free_pack.cpp.
class PanelShopCards : public BaseBehaviour {
public:
    CLASS(PanelShopCards, BaseBehaviour)
    NEEDS(
        (class Profile*) _profile,
        (ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class ServerRequests*) _server,
        (class CardRarityController*) _cardRarityController,
        (CardDataListController*) _cardDataListController,
        (Time*) _time,
        (class AnalyticsController*) _analyticsController,
        (class ShopList*) _shopList,
        (Reference<ShopController>) _shopController,
        (Reference<class WaitingWindow>) _waitingWindow,
        (Reference<class BuyCardsWindow>) _buyCardsWindow,
        (Reference<class RentCardsWindow>) _rentCardsWindow,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<ReferencesContainers>) _referencesContainers,
        (Reference<AdsController>) _adsController)
    FIELDS(
        (Link<ShopTimer>) shopTimer,         // until the cards change
        (Link<ShopTimer>) shopBtnSwapTimer,  // until they can be swapped again
        (Link<ShopTimer>) shopRentTimer,     // until the offer to rent changes, or the rented card goes
        (List<Link<ShopLotCardVizualizer>>) shopLotVizualizerList,
        (Link<ShopLotCardVizualizer>) shopRentLotVizualizer,
        (Link<Animator>) shopRentLotVizualizerAnimator,
        (Link<SceneObject>) rentCards,       // all of the rented card
        (Link<Button>) btnSwap,
        (Link<SceneObject>) objSwapEffect,
        (Link<SceneObject>) pnlTimeLeft,
        (Link<SceneObject>) swapForAds,      // the button's label, by what a swap costs
        (Link<SceneObject>) swapForGold,
        (Link<SceneObject>) swapIcon,        // the same beside the clock
        (Link<SceneObject>) swapIconGold,
        (Link<Text>) swapPrice,
        (Link<SceneObject>) pnlCards,
        (Link<SceneObject>) pnlFridayPack,
        (Color) enoughMoneyColor,
        (Color) notEnoughMoneyColor)
    CALLS(SwapCards, GetPowerCards)

    void Init();
    void UpdateVisualizers();
    void UpdateTimerShopCards();  // to the server's clock
    void OnUpdateShopRentCards();

    void SwapCards();
    void GetPowerCards();
    void TryRentCard();  // for a video
    void TryRentBuy();   // for dog tags
    // All copies of a card, by its place in the list or as the RentedCard.
    void TryBuyCard(int numberLot, const ShopCard& card);
    void ShowAdsInsteadBuyCards(int numberLot);
    static constexpr int RentedCard = -1;

    bool isOfferRentCard = false;  // the player is asked whether he keeps the rented card; its time stands still

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;

private:
    ShopCard OnSale(const PlayerShopCardsElement& item) const;
    ShopLotDefault LotOf(const ShopCard& card) const;
    void ShowBuyable(ShopLotCardVizualizer& view, int numberLot, const ShopCard& card);
    void ShowWindow(int numberLot, const ShopCard& card);
    void RefreshWindow(bool isRented, const std::vector<ShopCard>& onSale);
    void FillWindow(int numberLot, const ShopCard& card);
    void ReportClick(int numberLot, const char* action);

    void CheckShopTimer();
    void AskForNewCards();
    void UpdateShopCards();
    void ReportMissingAmmo(const PlayerShopCards& shopCards);

    void CheckBtnSwapTimer();
    void ShopBtnSwapTimerEnd();
    void BtnSwapActive(bool isActive);
    void ShowSwapPrice();

    bool IsRented() const;
    void SetRentTimer();
    void RentTimerEnd();
    void ContinueRentTimer();
    void RefreshRentLot();
    void ShowRentOffer();
    void RentedCardCame();
    void OfferToBuyRentedCard();
    void ContinueShopTimer();

    std::vector<Answer> PurchaseAnswers(int numberLot, const ShopCard& card);
    void OnGetCards(int numberLot, ShopCard card);

    // A video in place of a price. Whoever sees it to its end is rewarded by a request.
    using AdsShowResult = AdsController::AdsShowResult;
    void HandleShowAdSwapCards(AdsShowResult result);
    void HandleRentCard(AdsShowResult result);
    void HandleShowAdsInsteadBuyCards(AdsShowResult result);

    int CountPowerCards() const;
    void CheckFreePack();
    void OnGetPowerPackFreeSuccessfully();

    int _powerCardsBefore = INT32_MAX;  // the free pack, once he has asked for it
    int _numberLotForAds = 0;  // the item that a video pays for
};

}
