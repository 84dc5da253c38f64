#include "client/shop/lots/shop_lot_card_vizualizer.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void ShopLotCardVizualizer::UpdateCardData(const ShopCard& card, const ShopLotDefault& lotData, bool isAllowBuying) {
    Init(lotData, isAllowBuying);
    cardVisualizer->SetImage(lotData.iconSprite);
    ShowCard(card, isAllowBuying);
    soldOutText->object->SetActive(!isAllowBuying);
    cardCountText->object->SetActive(isAllowBuying && card.count != ShopCard::NoCount);
    cardCountText->text = "x" + std::to_string(card.count);

    auto rarity = _cardDataListController->GetCardByType(card.cardType)->cardRarity;
    bool isForAds = IsCheap(card.price, rarity) && !_profileController->GetPayer();
    adsImage->SetActive(isAllowBuying && isForAds);
    centerPrice->SetActive(isAllowBuying && !isForAds);
}

void ShopLotCardVizualizer::ShowCard(const ShopCard& card, bool isAllowBuying) {
    auto data = _cardDataListController->GetCardByType(card.cardType);
    auto look = _referencesContainers->cardRarityContainer->Item(data->cardRarity);
    auto nation = _referencesContainers->nationContainer->GetNationContainerData(data->nation);
    auto& view = *cardVisualizer;
    view.SetLegendary(data->cardRarity == CardInfo::CardRarity::Legendary);
    view.SetGeneral(data->isCommander);
    view.SetStartVisible(false);
    view.SetBackColor(look->colorCardBack);
    view.SetNation(nation ? nation->iconNation : nullptr);
    view.SetNationVisible(bool(nation));
    view.SetLevelVisible(false);
    view.SetLevelBackVisible(false);
    view.SetRareTypeActive(isAllowBuying);
    view.SetRareType(Strings::Get(look->title), look->colorText);

    bool showsProgress = isAllowBuying && !card.isRent;
    view.SetUpgradeVisible(showsProgress);
    view.SetBackBlackActive(showsProgress);
    if (!showsProgress) return;
    auto& profile = *_profileController->profileData;
    auto next = _cardRarityController->NextLevel(data->cardRarity, profile.GetCardLevel(card.cardType));
    view.Fill(profile.GetCardCount(card.cardType), next->countCardForNextLevel,
              profile.GetPowerCards(data->cardRarity), profile.ammo, next->priceForNextLevel);
    view.FillExtra(_profileController->GetExtraCards(card.cardType), _cardRarityController->cardRarity[data->cardRarity]->extraCards);
    view.SetMaxLevel(_profileController->IsMaxLevel(card.cardType));
}

}
