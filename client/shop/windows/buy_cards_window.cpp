#include "client/shop/windows/buy_cards_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window_btn.h"
#include "client/deck/screen/deck_controller.h"
#include "common/clamped.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void BuyCardsWindow::Show(const ShopCard& card, bool isRentCard, bool isCheckPayer, bool isUnasked) {
    IsRentCard = isRentCard;
    currentCardType = card.cardType;
    bool isForAds = isCheckPayer && !_profileController->GetPayer();
    panelAds->SetActive(isForAds);
    panelPrice->SetActive(!isForAds);
    if (isUnasked) ShowLine();
    else WindowBehaviour::Show();
    int missing = Clamped(int64_t(card.price) - _profileController->profileData->ammo);
    if (isRentCard && missing > 0) _analyticsController->SendNeed("currency", "soft", "card_rent", missing, 0, false, "");
}

void BuyCardsWindow::UpdateInfo(const ShopCard& card, std::function<void()> onBuySeveralClick,
                                std::function<void()> onAdsShowClick) {
    auto& profile = *_profileController->profileData;
    auto rarity = _cardDataListController->GetCardByType(card.cardType)->cardRarity;
    auto rarityLook = _referencesContainers->cardRarityContainer->Item(rarity);
    auto look = _referencesContainers->cardContainer->GetCardContainerData(card.cardType);
    titleText->text = Strings::Get(look->cardName);
    iconCard->picture = look->cardBack;
    cardMaxCountText->text = Strings::Get("str_buy_card_card_max", card.count);
    cardRarityText->text = Strings::Get(rarityLook->title);
    cardRarityText->color = rarityLook->colorTextLine;
    CardFill(profile.GetCardCount(card.cardType),
             _cardRarityController->NextLevel(rarity, profile.GetCardLevel(card.cardType))->countCardForNextLevel);
    priceSeveralText->text = std::to_string(card.price);
    priceSeveralText->color = profile.ammo >= card.price ? enoughMoneyColor : notEnoughMoneyColor;
    _onBuy = std::move(onBuySeveralClick);
    _onAds = std::move(onAdsShowClick);
}

void BuyCardsWindow::CardFill(int currentCount, int maxCount) {
    bool isFull = currentCount >= maxCount;
    cardUpgradeText->text = std::to_string(currentCount) + (maxCount ? "/" + std::to_string(maxCount) : "");
    cardFillBlue->object->SetActive(!isFull);
    cardFillGreen->object->SetActive(isFull);
    if (!isFull) cardFillBlue->fill = float(currentCount) / maxCount;
}

void BuyCardsWindow::Hide() {
    WindowBehaviour::Hide();
    OnHide();
}

void BuyCardsWindow::ShowCardInfo() {
    if (currentCardType != CardInfo::CardType::None)
        _deckController->OnShowCardInfo(currentCardType, New<CardInfoWindowBtnNotFound>(), false);
}

}
