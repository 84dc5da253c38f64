#include "client/shop/lots/shop_lot_card_vizualizer.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/cards/card_looks.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void ShopLotCardVizualizer::UpdateCardData(const ShopCard& card, const ShopLotDefault& lotData, bool isAllowBuying,
                                           bool canBeForAds) {
    Init(lotData, isAllowBuying);
    soldOutText->object->SetActive(!isAllowBuying);
    cardCountText->object->SetActive(isAllowBuying && card.count != ShopCard::NoCount);
    cardCountText->text = "x" + std::to_string(card.count);

    auto data = _cardDataListController->GetCardByType(card.cardType);
    cardVisualizer->object->SetActive(bool(data));  // a card of a later version has no look
    if (data) ShowCard(card, isAllowBuying);
    bool isForAds = canBeForAds && isAllowBuying && data && IsCheap(card.price, data->cardRarity) &&
                    !_profileController->GetPayer();
    adsImage->SetActive(isForAds);
    centerPrice->SetActive(isAllowBuying && !isForAds);
}

void ShopLotCardVizualizer::ShowCard(const ShopCard& card, bool isAllowBuying) {
    auto& tile = *cardVisualizer;
    auto rarity = _referencesContainers->cardRarityContainer->Item(
        _cardDataListController->GetCardByType(card.cardType)->cardRarity);
    _cardLooks->Show(tile, card.cardType);
    tile.SetNationVisible(true);
    tile.SetLevelVisible(false);
    tile.SetLevelBackVisible(false);
    tile.SetRareTypeActive(isAllowBuying);
    tile.SetRareType(Strings::Get(rarity->title), rarity->colorText);
    tile.SetUpgradeVisible(false);
    tile.SetBackBlackActive(false);
    if (isAllowBuying && !card.isRent) _cardLooks->ShowProgress(tile, card.cardType);
}

}
