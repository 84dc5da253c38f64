// The cards of the day.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/shop.h"
#include "client/rpc/profile/upgrades.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/weekly_packs.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/ui/menu_timers.h"
#include "common/content/references_containers.h"
#include "common/data/offer.h"
#include "common/lists/shop_list.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr int CardsAtFirst = 3, AllCards = 6;

void PanelShopCards::OnEnabled() {
    Hear(shopTimer->OnTimerEnd, &PanelShopCards::AskForNewCards);
    Hear(shopBtnSwapTimer->OnTimerEnd, &PanelShopCards::ShopBtnSwapTimerEnd);
    Hear(shopRentTimer->OnTimerEnd, &PanelShopCards::RentTimerEnd);
    Hear(_profile->OnUpdateShopCards, &PanelShopCards::UpdateShopCards);
    Hear(_profile->OnGetPowerPackFreeSuccessfully, &PanelShopCards::OnGetPowerPackFreeSuccessfully);
    Hear(_profile->OnUpdateProfileDataSuccess, &PanelShopCards::ShowSwapPrice);
    Hear(_profileController->OnChangeCardCount, &PanelShopCards::UpdateVisualizers);
    Hear(_profileController->OnChangePowerCard, &PanelShopCards::UpdateVisualizers);
    Hear(_profileController->OnUpdateShopRentCards, &PanelShopCards::OnUpdateShopRentCards);
    Hear(_profileController->OnSendRentedCard, &PanelShopCards::RentedCardCame);
    Hear(_profileController->OnUpdateBuyShopRentCards, &PanelShopCards::RentedCardCame);
    Hear(_profileController->OnRemoveRentedCard, &PanelShopCards::RentedCardCame);
    Hear(_profileController->OnRentedCardOfferToBuy, &PanelShopCards::OfferToBuyRentedCard);
    Hear(_buyCardsWindow->OnHide, &PanelShopCards::ContinueShopTimer);
    if (!_profileController->profileData) return;  // whoever logs in begins a new menu
    CheckFreePack();
    CheckShopTimer();
    CheckBtnSwapTimer();
    SetRentTimer();
}

// What moves here rests while the shop is closed.
void PanelShopCards::OnBegin() {
    _shopController->AddAnimators(object->GetAllBelow<Animator>(true));
    _shopController->AddParticles(object->GetAllBelow<ParticleSystem>(true));
}

void PanelShopCards::Init() {
    auto now = _time->ServerNow();
    for (auto& offer : _profileController->profileData->playerOffers->weeklyOffers) {
        if (offer->offerId != "offer_friday") continue;
        bool isFree = WeeklyPacks::IsToday(offer->dayOfWeek, now) && WeeklyPacks::IsDue(offer->lastBuy, now);
        pnlFridayPack->SetActive(isFree);
        pnlCards->SetActive(!isFree);
    }
}

// The timer ends at once when the time is over, but not twice within a second.
void PanelShopCards::CheckShopTimer() {
    auto end = int64_t(_profileController->profileData->shopCards->timeToUpdate);
    shopTimer->StartTimer(end);
}

void PanelShopCards::UpdateTimerShopCards() {
    if (!shopTimer->IsEndPeriod()) shopTimer->RestartTimer();
}

void PanelShopCards::AskForNewCards() {
    Log::Debug("[PanelShopCards][ShopTimerEnd] Call UpdateShopCards");
    _clientRpcController->Send("profile", "updateShopCards");
}

void PanelShopCards::UpdateShopCards() {
    Log::Debug("[PanelShopCards][UpdateShopCards] Receive new cards");
    if (_buyCardsWindow->isShowing && !_buyCardsWindow->IsRentCard) _buyCardsWindow->Hide();
    CheckShopTimer();
    CheckBtnSwapTimer();
    UpdateVisualizers();
    ReportMissingAmmo(*_profileController->profileData->shopCards);
}

// Who is beyond the first arena sees all of them.
static int ShownCards(const ProfileData& profile, const PlayerShopCards& shopCards) {
    bool hasAll = profile.GetArenaMaxNumber() > 1 && shopCards.cardList.Count() == AllCards;
    return hasAll ? AllCards : std::min(CardsAtFirst, shopCards.cardList.Count());
}

void PanelShopCards::UpdateVisualizers() {
    auto& profile = *_profileController->profileData;
    int shown = ShownCards(profile, *profile.shopCards);
    std::vector<ShopCard> onSale;
    for (int i = 0; i < shopLotVizualizerList.Count(); ++i) {
        auto& view = *shopLotVizualizerList[i];
        view.object->SetActive(i < shown);
        if (i >= shown) continue;
        auto card = OnSale(*profile.shopCards->cardList[i]);
        ShowBuyable(view, i, card);
        onSale.push_back(card);
    }
    RefreshWindow(false, onSale);
}

// A card of a later version counts as sold out, and so does one without a price.
ShopCard PanelShopCards::OnSale(const PlayerShopCardsElement& item) const {
    auto& profile = *_profileController->profileData;
    auto card = _cardDataListController->GetCardByType(item.cardType);
    if (!card) return {item.cardType};
    if (item.price > 0) return {item.cardType, item.cardsLeft, item.price};
    if (!_shopList->shopListData->cardsPrices.Contains(NameOf(card->cardRarity))) return {item.cardType};
    auto next = _cardRarityController->NextLevel(card->cardRarity, profile.GetCardLevel(item.cardType));
    int price = _profileController->GetShopCardPrice(item.cardType, profile.GetCardCount(item.cardType),
                                                     next->countCardForNextLevel);
    return {item.cardType, item.cardsLeft, price};
}

ShopLotDefault PanelShopCards::LotOf(const ShopCard& card) const {
    auto look = _referencesContainers->cardContainer->GetCardContainerData(card.cardType);
    auto* flaw = !look ? "Card data is not found in CardContainer"
               : look->cardName.IsNullOrEmpty() ? "Card Name in CardContainer is Empty"
               : !look->cardBack ? "Card BackSprite in CardContainer is Null" : nullptr;
    if (flaw) Log::Error(Format("{0}. Type Card = {1}", flaw, card.cardType));
    auto data = _cardDataListController->GetCardByType(card.cardType);
    if (data && !_referencesContainers->nationContainer->GetNationContainerData(data->nation))
        Log::Error(Format("Not such nation. Nation = {0}", data->nation));
    return {.priceCount = std::to_string(card.price),
            .titleId = flaw ? "NoName" : look->cardName,
            .iconSprite = flaw ? nullptr : look->cardBack,
            .enoughCurrency = _profileController->profileData->ammo >= card.price};
}

void PanelShopCards::ShowBuyable(ShopLotCardVizualizer& view, int numberLot, const ShopCard& card) {
    auto lot = LotOf(card);
    lot.onClick = [=, this] { ShowWindow(numberLot, card); };
    view.UpdateCardData(card, lot, card.count > 0 && lot.iconSprite, numberLot != RentedCard);
}

// What the cards on sale would cost that lie in the player's deck, and that he can't pay.
void PanelShopCards::ReportMissingAmmo(const PlayerShopCards& shopCards) {
    auto& profile = *_profileController->profileData;
    auto deck = _profileController->GetCurrentDeck();
    int64_t missing = 0;
    for (int i = 0; i < ShownCards(profile, shopCards); ++i) {
        auto card = OnSale(*shopCards.cardList[i]);
        if (deck.Contains(card.cardType)) missing += std::max<int64_t>(card.price - int64_t(profile.ammo), 0);
    }
    if (missing > 0) _analyticsController->SendNeed("currency", "soft", "card_shop", int(missing), 0, false, "");
}

}
