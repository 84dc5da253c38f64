#include "client/shop/panel_shop_special.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/offers/offer_grant.h"
#include "client/offers/offer_special_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/upgrades.h"
#include "client/rpc/server_requests.h"
#include "client/shop/weekly_packs.h"
#include "client/tutorial/tutorial_panel.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/layout.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr int TooLittleAmmo = 99;

// Who is short of ammo is offered some instead.
static const List<String> ForAmmo = {"offer_giveup", "offer_hardwin", "offer_top", "offer_rush", "offer_bet_lose"};

// Only these stay in the shop.
static bool HasTile(const String& promoId) { return promoId.Contains("arena") || promoId.Contains("legend"); }

void PanelShopSpecial::OnEnabled() {
    Hear(_profile->OnSendOffersInfoList, [this](auto) {
        InitPromo();
        UpdateSize();
    });
    Hear(_profile->OnSetRestoreMainMenuData, [this](auto) {
        Init();
        UpdateSize();
    });
    Hear(_profile->OnBuyPowerPackSuccessfully, [this](auto) {
        _profileController->SetWeeklyOfferLastBuy("offer_2", _time->Timestamp() * 1000);  // it is no news any more
        ShowWeeklyOffer(false);
    });
    Hear(_profileController->OnBuyOfferPromoSuccessfully, &PanelShopSpecial::OnBuyOfferPromoSuccessfully);
    Hear(fridayTimer->OnTimerEnd, [this] { ShowWeeklyOffer(false); });
    Hear(_profileController->OnBuyOfferCommonSuccessfully, &PanelShopSpecial::UpdateSize);
    for (auto& offer : commonOffers) Hear(offer->timer->OnTimerEnd, &PanelShopSpecial::UpdateSize);
}

void PanelShopSpecial::OnBegin() {
    if (!_profileController->profileData) return;
    Init();
    if (!_globalController->isMainTutorialActive) {
        Start(ShowFirstPromo());
        InitPromo();
    }
    UpdateSize();
}

void PanelShopSpecial::Init() {
    auto now = _time->ServerNow();
    for (auto& offer : _profileController->profileData->playerOffers->weeklyOffers) {
        if (offer->offerId == "offer_friday") continue;  // that one lies among the cards
        pnlFridayOffer->SetActive(WeeklyPacks::IsToday(offer->dayOfWeek, now));
        auto end = WeeklyPacks::EndOfDay(now);
        fridayTimer->StartTimer(end);
        if (offer->offerId == "offer_2") UpdateNotification(offer->dayOfWeek);
    }
}

void PanelShopSpecial::ShowWeeklyOffer(bool isShown) {
    pnlFridayOffer->SetActive(isShown);
    UpdateSize();
}

// The phone reminds the player at the beginning of the offer's next day.
void PanelShopSpecial::UpdateNotification(const String& dayOffer) {
    auto now = _time->ServerNow();
    auto next = Calendar::StartOfDay(now) + Calendar::Day;
    for (int i = 1; i < 7 && Calendar::Weekday(next) != dayOffer.Text(); ++i) next = next + Calendar::Day;
    _notificationController->Send("magic_friday", Strings::Get("str_local_notification_magic_friday"),
                                  int64_t((next - now).TotalSeconds()));
}

void PanelShopSpecial::UpdateSize() {
    for (auto& offer : commonOffers) offer->Check();
    bool isAny = false;
    for (auto* panel : lotsParent->ChildList()) isAny |= panel->Order() > 0 && panel->IsActiveSelf();
    lotsParent->SetActive(isAny);
    Get<LayoutItem>()->isIgnored = !isAny;
}

Routine PanelShopSpecial::ShowFirstPromo() {
    auto& queue = _profileController->playerData->offersToShow;
    if (queue.IsNull() || queue.IsEmpty()) {
        Log::Debug("_profileController.playerData.offersToShow is null");
        co_return;
    }
    co_await Seconds(1);
    if (queue.IsEmpty()) co_return;
    String placementId = queue[0];
    Log::Debug("[PanelShopSpecial] TRY SHOW PROMO FOR {0}", placementId);
    queue.Add(placementId);  // the server may have nothing for it: then the next start shows another
    _profileController->RemoveShownOffer(0);
    GetPromo(placementId, [=, this](String promoId) { OfferShown(placementId, promoId); });
}

void PanelShopSpecial::OfferShown(String placementId, String promoId) {
    _profileController->playerData->offersToShow.Remove(placementId);
    _profileController->AddLastShownPlacements(placementId, _time->ServerNow().ticks);
    Unlock(promoId);
}

void PanelShopSpecial::ShowPromoImmediately(String placementId) {
    auto& queue = _profileController->playerData->offersToShow;
    if (queue.IsNull() || queue.IsEmpty()) return;
    Log::Debug("[ShowPromoImmediately] TRY SHOW PROMO FOR {0}", placementId);
    _profileController->AddLastShownPlacements(placementId, _time->ServerNow().ticks);
    Log::Debug("[ShowPromoImmediately] ADD PROMO OFFER {0}", placementId);
    queue.Remove(placementId);
    GetPromo(placementId, [this](String promoId) { Unlock(promoId); });
}

void PanelShopSpecial::GetPromo(String promoId, std::function<void(String)> callbackAction) {
    if (_profileController->profileData->ammo <= TooLittleAmmo && ForAmmo.Contains(promoId)) {
        Log::Debug("[GetPromo] REPLACE OFFER TO OFFERDT");
        promoId = "offer_dt";
    }
    _callbackShowPromo = std::move(callbackAction);
    _server->AskQuietly("profile", "getPromo", New<GetPromoArgs>(promoId),
                        {Answer(_profile->OnGetPromoSuccessfull, this, &PanelShopSpecial::GetPromoSuccessfull),
                         Answer(_profile->OnGetPromoUnSuccessfull)});
}

void PanelShopSpecial::GetPromoSuccessfull(Ref<GetPromoSuccessfullArgs> args) { Start(ShowPromo(args)); }

// The guide comes first: it lies over all windows and takes their touches.
Routine PanelShopSpecial::ShowPromo(Ref<GetPromoSuccessfullArgs> args) {
    co_await Until([this] { return !_tutorialPanel || !_tutorialPanel->isShowing; });
    _offerSpecialWindow->Show(args->promoId, args->reward, _callbackShowPromo);
}

void PanelShopSpecial::Unlock(String promoId) {
    _profileController->lastPromoOfferId = promoId;
    Log::Debug("[PanelShopSpecial][Unlock] ADD PROMO OFFER {0}", promoId);
    if (promoId.IsNullOrEmpty()) return;
    _analyticsController->SendPromoOfferShow(promoId);
    if (HasTile(promoId)) _clientRpcController->Send("profile", "addPromoOffer", New<AddPromoOfferArgs>(promoId));
}

void PanelShopSpecial::InitPromo() {
    auto& rewards = _profileController->playerData->offersRewardMap;
    for (auto& offer : _profileController->profileData->playerOffers->promoOffers) {
        const String& id = offer->offerId;
        if (!HasTile(id) || offersDic.Contains(id) || rewards.IsNull() || !rewards.Contains(id)) continue;
        auto reward = rewards[id];
        if (!reward) {
            Log::Error("NO DATA FOR PROMO");
            continue;
        }
        lotsParent->SetActive(true);  // or the tile would not wake
        auto* element = ObjectPool::Take(*tile->object, lotsParent)->Get<PanelShopSpecialElement>();
        offersDic.Add(id, element);
        element->Init(id, *reward, offer->timeEnd);
    }
}

void PanelShopSpecial::RemoveOffer(String productId) {
    Log::Debug("[PanelShopSpecial][RemoveOffer]");
    if (auto* element = offersDic.Get(productId, nullptr)) ObjectPool::GiveBack(element->object);
    offersDic.Remove(productId);
    UpdateSize();
}

// The power cards come last.
void PanelShopSpecial::OnBuyOfferPromoSuccessfully(Ref<BuyOfferPromoSuccessfullyArgs> args) {
    for (auto& [id, element] : offersDic.Copy()) element->RemoveOffer();
    OfferGrant grant{args->ammo, args->dogtags};
    for (auto& chest : args->lootList) grant.chests.push_back({chest->chestType, chest->lootFromChest});
    grant.Show(*_openCrateWindow, [=, this] {
        if (!args->powerCards.IsNull() && !args->powerCards.IsEmpty()) _getPowerCardsWindow->Show(args->powerCards);
    });
}

void PanelShopSpecialElement::OnEnabled() { Hear(timer->OnTimerEnd, &PanelShopSpecialElement::RemoveOffer); }

void PanelShopSpecialElement::Init(String offerProductId, const OfferRewardElement& reward, int64_t timeEnd) {
    _offerProductId = offerProductId;
    auto look = _referencesContainers->offersContainer->Item(offerProductId);
    picture->object->SetActive(bool(look));  // an offer of a later version has none
    if (look) picture->picture = look->offerShopSprite;
    offerName->text = Strings::Get("str_" + offerProductId + "_name");
    offerDesc->text = Strings::Get("str_" + offerProductId + "_desc");
    offerBigText->text = Strings::Get("str_offer_common_percent_off");
    auto contents = OfferSpecialWindow::ContentsOf(reward);
    int count = std::exchange(contents.chestCount, 1);  // stands behind the name, not on the picture
    if (!contents.chestName.IsNullOrEmpty()) contents.chestName += " x" + std::to_string(count);
    lot->Init(contents);
    timer->StartTimer(timeEnd);
}

void PanelShopSpecialElement::RemoveOffer() {
    auto& rewards = _profileController->playerData->offersRewardMap;
    if (!rewards.IsNull()) rewards.Remove(_offerProductId);
    _panelShopSpecial->RemoveOffer(_offerProductId);
}

}
