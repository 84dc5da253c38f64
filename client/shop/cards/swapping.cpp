// The player changes the cards of the day for others.
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/ui/menu_timers.h"
#include "common/lists/shop_list.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void PanelShopCards::CheckBtnSwapTimer() {
    auto end = _profileController->profileData->shopCards->swapTimeCooldown;
    if (_time->Until(end) < TimeSpan()) return ShopBtnSwapTimerEnd();
    BtnSwapActive(false);
    shopBtnSwapTimer->StartTimer(end);
}

void PanelShopCards::ShopBtnSwapTimerEnd() {
    shopBtnSwapTimer->Stop();
    BtnSwapActive(true);
}

void PanelShopCards::BtnSwapActive(bool isActive) {
    btnSwap->interactable = isActive;
    objSwapEffect->SetActive(isActive);
    pnlTimeLeft->SetActive(!isActive);
    bool isOnAds = GlobalSceneObject::isSwapOnAds;
    swapForAds->SetActive(isActive && isOnAds);
    swapForGold->SetActive(isActive && !isOnAds);
    swapIcon->SetActive(isOnAds);
    swapIconGold->SetActive(!isOnAds);
    ShowSwapPrice();
}

void PanelShopCards::ShowSwapPrice() {
    int price = _shopList->shopListData->swapPrice;
    swapPrice->text = std::to_string(price);
    swapPrice->color = _profileController->profileData->dogTags < price ? notEnoughMoneyColor : enoughMoneyColor;
}

void PanelShopCards::SwapCards() {
    if (GlobalSceneObject::isSwapOnAds) {
        _analyticsController->SendShopClick("swap");
        _adsController->ShowAdSwapCards({this, &PanelShopCards::HandleShowAdSwapCards});
        return;
    }
    _analyticsController->SendShopClick("swap_buy");
    if (_shopController->HasDogTags(_shopList->shopListData->swapPrice))
        _server->Ask("profile", "swapShopCardsBuy", New<EmptyArgs>(), {Answer(_profile->OnUpdateShopCards)});
}

void PanelShopCards::HandleShowAdSwapCards(AdsShowResult result) {
    if (!AdsController::IsRewarded(result, "HandleShowAdSwapCards")) return;
    _server->Ask("profile", "swapShopCards", New<EmptyArgs>(), {Answer(_profile->OnUpdateShopCards)});
    _adsController->SetAdsRewardGetRepeat();
}

}
