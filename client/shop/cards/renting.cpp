// The card that the server lends. Whoever has it may buy copies, and is asked once whether he wants to keep it.
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/shop/windows/rent_cards_window.h"
#include "client/ui/menu_timers.h"
#include "client/ui/waiting_window.h"
#include "common/data/rented_card.h"
#include "common/lists/shop_list.h"
#include "common/strings.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

bool PanelShopCards::IsRented() const {
    return _profileController->RentedCardType() != CardInfo::CardType::None;
}

void PanelShopCards::OnUpdateShopRentCards() {
    bool isOffered = _profileController->profileData->shopRentCards->cardType != CardInfo::CardType::None;
    rentCards->SetActive(isOffered);
    if (_rentCardsWindow->isShowing) _rentCardsWindow->Hide();
    if (!isOffered) return RefreshWindow(true, {});
    SetRentTimer();
    if (_buyCardsWindow->isShowing && _buyCardsWindow->IsRentCard && !isOfferRentCard) _buyCardsWindow->Hide();
    RefreshRentLot();
}

void PanelShopCards::SetRentTimer() {
    if (isOfferRentCard) return;
    auto& profile = *_profileController->profileData;
    bool hasCopies = IsRented() && profile.rentedCard->cardElement->cardsLeft > 0;
    shopRentTimer->StartTimer(hasCopies ? profile.rentedCard->rentalEndTime : profile.shopRentCards->timeToUpdate);
}

void PanelShopCards::RentTimerEnd() { _clientRpcController->Send("profile", "rentTimerEnd"); }

void PanelShopCards::RefreshRentLot() {
    shopRentLotVizualizerAnimator->SetFlag("animLot", !IsRented());
    if (!IsRented()) {
        RefreshWindow(true, {});
        return ShowRentOffer();
    }
    auto card = OnSale(*_profileController->profileData->rentedCard->cardElement);
    ShowBuyable(*shopRentLotVizualizer, RentedCard, card);
    RefreshWindow(true, {card});
}

void PanelShopCards::ShowRentOffer() {
    auto& profile = *_profileController->profileData;
    bool isOnAds = GlobalSceneObject::isRentCardOnAds;
    int price = isOnAds ? 0 : _shopList->shopListData->rentCardPrice;
    ShopCard card{profile.shopRentCards->cardType, ShopCard::NoCount, price, true};
    auto lot = LotOf(card);
    lot.currencyType = isOnAds ? ShopController::CurrencyType::video : ShopController::CurrencyType::dogtag;
    if (isOnAds) lot.priceCount = Strings::Get("str_shop_cards_rent_try_video");
    lot.enoughCurrency = profile.dogTags >= price;
    lot.onClick = [=, this] {
        ReportClick(RentedCard, "show");
        _rentCardsWindow->Show(card.cardType, [=, this] {
            ReportClick(RentedCard, isOnAds ? "show_ads" : "show_buy");
            isOnAds ? TryRentCard() : TryRentBuy();
        });
    };
    shopRentLotVizualizer->UpdateCardData(card, lot, true, isOnAds);
}

// The offer can't change while the player watches. A video that he breaks off tells nobody, but the cover goes.
void PanelShopCards::TryRentCard() {
    if (!_adsController->ShowAdRentCard({this, &PanelShopCards::HandleRentCard})) return;
    shopRentTimer->Stop();
    _waitingWindow->OnHideWindow.AddIfMissed(this, &PanelShopCards::ContinueRentTimer);
}

void PanelShopCards::ContinueRentTimer() {
    _waitingWindow->OnHideWindow.Remove(this, &PanelShopCards::ContinueRentTimer);
    SetRentTimer();
}

// A card that leads him to his decks, or what there is to rent after all.
static std::vector<Answer> RentAnswers(ProfileController& profile) {
    return {Answer(profile.OnSendRentedCard), Answer(profile.OnUpdateShopRentCards)};
}

void PanelShopCards::HandleRentCard(AdsShowResult result) {
    if (!AdsController::IsRewarded(result, "HandleRentCard")) return;
    _server->Ask("profile", "rentCard", New<EmptyArgs>(), RentAnswers(*_profileController));
    _adsController->SetAdsRewardGetRepeat();
}

void PanelShopCards::TryRentBuy() {
    if (GlobalSceneObject::isRentCardOnAds) return TryRentCard();
    if (_shopController->HasDogTags(_shopList->shopListData->rentCardPrice))
        _server->Ask("profile", "rentBuy", New<EmptyArgs>(), RentAnswers(*_profileController));
}

void PanelShopCards::RentedCardCame() {
    SetRentTimer();
    RefreshRentLot();
}

void PanelShopCards::OfferToBuyRentedCard() {
    RefreshRentLot();
    shopRentTimer->Stop();
    isOfferRentCard = true;
    shopRentLotVizualizer->LotDataOnClick();
}

void PanelShopCards::ContinueShopTimer() {
    if (std::exchange(isOfferRentCard, false)) SetRentTimer();
}

}
