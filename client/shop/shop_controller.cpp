#include "client/shop/shop_controller.h"
#include "base/log/log.h"
#include "base/values/calendar.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/lock_screen_window.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/shop.h"
#include "client/rpc/server_requests.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/lots/panel_shop_default.h"
#include "client/shop/panel_shop_emoji.h"
#include "client/shop/panel_shop_special.h"
#include "client/shop/windows/buy_ammos_window.h"
#include "client/ui/notification_wnd.h"
#include "common/content/references_containers.h"
#include "common/lists/shop_list.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "engine/ui/scroll_view.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float ScrollTime = 0.3f;
constexpr int AmmoItems = 3;

void ShopController::OnEnabled() {
    Hear(_profile->OnSetRestoreMainMenuData, &ShopController::Init);
    Hear(_profile->OnGetChestLootShop, &ShopController::OnGetChestLootShop);
    Hear(_profileController->OnSendRentedCard, [this] { _pager->MoveToScreen(int(PanelScreenType::Deck)); });
}

void ShopController::OnBegin() {
    Init();
    Start(FollowDays());
}

void ShopController::Init() {
    if (!_profileController->profileData) return;
    panelShopCards->Init();
    UpdateAllShopData();
}

// Some offers are there on one day of the week: they come and go at midnight.
Routine ShopController::FollowDays() {
    for (;;) {
        auto midnight = Calendar::StartOfDay(_time->ServerNow()) + Calendar::Day;
        co_await Until([=, this] { return _time->ServerNow() >= midnight; });
        panelShopCards->Init();
        _panelShopSpecial->Init();
        _panelShopSpecial->UpdateSize();
        panelShopEmoji->Init();
    }
}

void ShopController::PreOpen() {
    _profileController->OnUpdateProfile.AddIfMissed(this, &ShopController::UpdateAllShopData);
    UpdateAllShopData();
    CheckForLock();
    _panelShopSpecial->UpdateSize();
    _animators.SetVisualsActive(true);
    _particles.SetVisualsActive(true);
}

void ShopController::PostOpen() { _analyticsController->SendWindow("shop", "opened"); }

void ShopController::PreClose() {
    _profileController->OnUpdateProfile.Remove(this, &ShopController::UpdateAllShopData);
}

void ShopController::PostClose() {
    _animators.SetVisualsActive(false);
    _particles.SetVisualsActive(false);
}

void ShopController::CheckForLock() {
    if (_profileController->playerData->completedStepBattleTutorial < 2) lockScreenWindow->Show();
    else lockScreenWindow->Hide();
}

void ShopController::UpdateTimers() { panelShopCards->UpdateTimerShopCards(); }

void ShopController::UpdateAllShopData() {
    Log::Debug("UpdateAllShopData");
    panelShopCards->UpdateVisualizers();
    panelShopCards->OnUpdateShopRentCards();
    panelShopLoots->Init(ChestLots());
    panelShopAmmo->Init(AmmoLots());
}

List<Ref<ChestPriceElement>> ShopController::ChestsOnSale() {
    int arena = _profileController->GetArenaNumber();
    auto& arenas = _shopList->shopListData->chestShopData;
    List<Ref<ChestPriceElement>> chests;
    for (auto& one : arenas)
        if (one->key == arena) chests = one->chestPriceElements;
    if (chests.IsNull() || chests.IsEmpty()) {
        Log::Debug("No Loot for arena {0}", arena);
        if (!arenas.IsEmpty()) chests = arenas.First()->chestPriceElements;
    }
    return chests;
}

std::vector<ShopLotDefault> ShopController::ChestLots() {
    auto chests = ChestsOnSale();
    auto& icons = *_referencesContainers->iconResourcesCommon;
    std::vector<ShopLotDefault> lots;
    for (int number = 0; number < chests.Count(); ++number) {
        auto type = chests[number]->chestType;
        int price = chests[number]->price;
        if (type == ChestType::None) continue;  // only a later version can show it
        auto special = _referencesContainers->iconResourcesMenu->GetSpecialCrateInfo(NameOf(type));
        lots.push_back({.currencyType = CurrencyType::dogtag,
                        .priceCount = std::to_string(price),
                        .titleId = icons.GetChestNameId(NameOf(type)),
                        .iconSprite = icons.GetChestSprite(NameOf(type)),
                        .iconSpecialSprite = special ? special->iconSmall : nullptr,
                        .subtitleId = Strings::Get("str_chest_arena", _profileController->GetArenaNumber()),
                        .enoughCurrency = _profileController->profileData->dogTags >= price,
                        .onClick = [=, this] { TryBuyLoot(number); }});
    }
    return lots;
}

// Once he has bought ammo, the player is offered a larger pack in place of the first one.
std::vector<ShopLotDefault> ShopController::AmmoLots() {
    auto& packs = _shopList->shopListData->ammoPacks;
    std::vector<ShopLotDefault> lots;
    for (int i = 0; i < std::min(AmmoItems, packs.Count()); ++i) {
        int number = i == 0 && packs.Count() > AmmoItems && _profileController->GetIsChangeFirstAmmoSlot() ? AmmoItems : i;
        auto& pack = *packs[number];
        ShopLotDefault lot{.currencyType = CurrencyType::dogtag,
                           .priceCount = std::to_string(pack.price),
                           .titleId = "ammos_lot_" + std::to_string(i + 1),
                           .iconSprite = _referencesContainers->iconResourcesMenu->GetAmmoLotSprite(i + 1),
                           .itemCount = pack.amount,
                           .enoughCurrency = _profileController->profileData->dogTags >= pack.price};
        auto offered = lot;
        lot.onClick = [=, this] { TryBuyAmmo(number, offered); };
        lots.push_back(lot);
    }
    return lots;
}

bool ShopController::HasAmmo(int price, bool withCenterEffect) {
    if (_profileController->profileData->ammo >= price) return true;
    _notificationWnd->Show("not_enougth_money", false, withCenterEffect);
    _notificationWnd->OnButtonCenter.Add(this, &ShopController::ScrollToAmmo);
    return false;
}

bool ShopController::HasDogTags(int price) {
    if (_profileController->profileData->dogTags >= price) return true;
    _notificationWnd->Show("dogtags", false, true);
    return false;
}

void ShopController::TryBuyLoot(int number) {
    _analyticsController->SendShopClick("chest_show");
    _server->Ask("profile", "showNecessaryDropShop", New<ShowNecessaryDropShopArgs>(number),
                 {Answer(_profile->OnShowNecessarilyDropShop, this, &ShopController::OnShowLootLot)});
}

void ShopController::OnShowLootLot(Ref<ShowNecessarilyDropShopClientArgs> args) {
    int number = args->slotNum;
    auto chest = ChestsOnSale()[number];
    int price = chest->price;
    bool isEnough = _profileController->profileData->dogTags >= price;
    _buyCrateWindow->ShowBuyWnd(chest->chestType, args->commonChestInfo, price, _profileController->GetArenaNumber(),
                                isEnough, [=, this] {
        // A battle that he has left may bring him into another arena meanwhile, where it costs something else.
        if (ChestsOnSale()[number]->price != price) return TryBuyLoot(number);
        _analyticsController->SendShopClick("chest_buy");
        _chestPrice = price;
        if (HasDogTags(price)) _server->Ask("profile", "shopBuyChest", New<ShopBuyChestArgs>(number),
                                            {Answer(_profile->OnGetChestLootShop)});
    });
}

void ShopController::OnGetChestLootShop(Ref<GetChestLootShopArgs> args) {
    auto name = NameOf(args->chestType);
    _analyticsController->SendExpendCurrency("hard", "buy_chest_" + name, _chestPrice,
                                             _profileController->profileData->dogTags, 1, name);
    _analyticsController->SendReceiptCurrency("chest_" + name, "shop", 1, 1);
    _openCrateWindow->Show(args->chestType, args->lootFromChest);
}

void ShopController::TryBuyAmmo(int number, const ShopLotDefault& lot) {
    int price = _shopList->shopListData->ammoPacks[number]->price, amount = *lot.itemCount;
    _analyticsController->SendShopClick("soft_show");
    _buyAmmosWindow->Show(lot, [=, this] {
        _analyticsController->SendShopClick("soft_buy");
        if (!HasDogTags(price)) return;
        _getAmmoDogTads = price;
        _getAmmoAmmo = amount;
        _server->Ask("profile", "shopBuyAmmo", New<ShopBuyAmmoArgs>(number),
                     {Answer(_profile->OnUpdateProfileDataSuccess, this, &ShopController::OnGetAmmo),
                      Answer(_profile->OnUpdateProfileDataUnsuccess)});
    });
}

void ShopController::OnGetAmmo(Ref<UpdateProfileDataSuccessArgs> args) {
    if (!_profileController->GetIsChangeFirstAmmoSlot()) {
        _profileController->SetIsChangeFirstAmmoSlot(true);
        UpdateAllShopData();
    }
    _analyticsController->SendExpendCurrency("hard", "buy_soft", _getAmmoDogTads,
                                             _profileController->profileData->dogTags, _getAmmoAmmo, "soft");
    _analyticsController->SendReceiptCurrency("soft", "buy_soft", _getAmmoAmmo, args->ammo);
}

void ShopController::OpenAt(ShopBlockName block) {
    _pager->MoveToScreen(int(PanelScreenType::Shop));
    ScrollToPos(block);
}

// The block comes to the top, as far as the page reaches.
void ShopController::ScrollToPos(ShopBlockName block) {
    auto* page = scrollView->content.Get();
    auto* child = page->Child(NameOf(block));
    float top = -child->LocalPosition().y - child->rectangle->High().y;
    float range = page->rectangle->Size().y - page->Parent()->rectangle->Size().y;
    scrollView->StopInertia();
    MoveAnchored(page, {page->rectangle->anchoredPosition.x, std::clamp(top, 0.f, std::max(range, 0.f))}, ScrollTime);
}

}
