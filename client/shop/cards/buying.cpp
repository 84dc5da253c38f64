// All copies of a card are bought together: for ammo, or cheap ones for a video.
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rented_card.h"
#include "client/rpc/profile/shop.h"
#include "client/rpc/server_requests.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/ui/notification_wnd.h"

namespace Kestrova::Client {

void PanelShopCards::ReportClick(int numberLot, const char* action) {
    _analyticsController->SendShopClick((numberLot == RentedCard ? "rent_" : "card_") + String(action));
}

void PanelShopCards::ShowWindow(int numberLot, const ShopCard& card) {
    ReportClick(numberLot, "show");
    auto rarity = _cardDataListController->GetCardByType(card.cardType)->cardRarity;
    bool isRented = numberLot == RentedCard;
    _buyCardsWindow->Show(card, isRented, !isRented && ShopLotCardVizualizer::IsCheap(card.price, rarity), isOfferRentCard);
    FillWindow(numberLot, card);
}

// While it is open, its card may change, or be on sale no more.
void PanelShopCards::RefreshWindow(bool isRented, const std::vector<ShopCard>& onSale) {
    auto& window = *_buyCardsWindow;
    if (!window.isShowing || window.IsRentCard != isRented) return;
    for (int i = 0; i < int(onSale.size()); ++i)
        if (onSale[i].cardType == window.currentCardType && onSale[i].count > 0)
            return FillWindow(isRented ? RentedCard : i, onSale[i]);
    window.Hide();
}

void PanelShopCards::FillWindow(int numberLot, const ShopCard& card) {
    _buyCardsWindow->UpdateInfo(card, [=, this] {
        ReportClick(numberLot, "buy");
        TryBuyCard(numberLot, card);
    }, [=, this] { ShowAdsInsteadBuyCards(numberLot); });
}

void PanelShopCards::TryBuyCard(int numberLot, const ShopCard& card) {
    if (!_shopController->HasAmmo(card.price))
        return _notificationWnd->OnButtonCenter.Add(_buyCardsWindow.Value(), &BuyCardsWindow::Hide);
    auto answers = PurchaseAnswers(numberLot, card);
    if (numberLot == RentedCard)
        _server->Ask("profile", "shopBuyRentCards", New<ShopBuyRentCardsArgs>(card.cardType, card.count), answers);
    else _server->Ask("profile", "shopBuyCards", New<ShopBuyCardsArgs>(numberLot, card.count), answers);
    _buyCardsWindow->Hide();
}

std::vector<Answer> PanelShopCards::PurchaseAnswers(int numberLot, const ShopCard& card) {
    Event<> bought;
    bought.Add([=, this] { OnGetCards(numberLot, card); });
    return {Answer(_profileController->OnPreUpdateProfile, bought), Answer(_profile->OnUpdateProfileDataUnsuccess)};
}

// If new cards came just before the server heard of him, it sold what lay in that place by then.
void PanelShopCards::OnGetCards(int numberLot, ShopCard card) {
    auto& profile = *_profileController->profileData;
    auto& lots = profile.shopCards->cardList;
    if (numberLot != RentedCard && lots[numberLot]->cardType != card.cardType) card = OnSale(*lots[numberLot]);
    _profileController->AddCardToProfile(card.cardType, card.count);

    auto rarity = _cardDataListController->GetCardByType(card.cardType)->cardRarity;
    auto next = _cardRarityController->NextLevel(rarity, profile.GetCardLevel(card.cardType));
    int owned = profile.GetCardCount(card.cardType);
    auto name = _profileController->CardCurrency(card.cardType);
    auto source = "shop_lot_" + std::to_string(numberLot + 1);
    _analyticsController->SendExpendCurrency("soft", source, card.price, profile.ammo, card.count, NameOf(card.cardType));
    _analyticsController->SendReceiptCurrency(name, source, card.count, owned);
    _analyticsController->SendNeed("card", name, "shop_buy", owned, next->countCardForNextLevel,
                                   _profileController->GetCurrentDeck().Contains(card.cardType), "");
}

void PanelShopCards::ShowAdsInsteadBuyCards(int numberLot) {
    _numberLotForAds = numberLot;
    _analyticsController->SendShopClick("ads_instead_buy");
    _adsController->ShowAdsInsteadBuyCards({this, &PanelShopCards::HandleShowAdsInsteadBuyCards});
}

void PanelShopCards::HandleShowAdsInsteadBuyCards(AdsShowResult result) {
    if (!AdsController::IsRewarded(result, "HandleShowAdsInsteadBuyCards")) return;
    // He gets what lies there now: the cards may have changed while he watched.
    auto card = OnSale(*_profileController->profileData->shopCards->cardList[_numberLotForAds]);
    _server->Ask("profile", "shopAddCardsByAds", New<ShopAddCardsByAdsArgs>(_numberLotForAds, card.count),
                 PurchaseAnswers(_numberLotForAds, card));
    _buyCardsWindow->Hide();
    _adsController->SetAdsRewardGetRepeat();
}

}
