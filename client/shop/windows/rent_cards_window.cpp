#include "client/shop/windows/rent_cards_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_scene_object.h"
#include "common/content/references_containers.h"
#include "common/lists/shop_list.h"
#include "common/strings.h"

namespace Kestrova::Client {

void RentCardsWindow::Show(CardInfo::CardType cardType, std::function<void()> onPlayClickToGetRent) {
    auto card = _cardDataListController->GetCardByType(cardType);
    auto look = _referencesContainers->cardContainer->GetCardContainerData(cardType);
    auto rarity = _referencesContainers->cardRarityContainer->Item(card->cardRarity);
    auto nation = _referencesContainers->nationContainer->GetNationContainerData(card->nation);
    iconCard->picture = look->cardBack;
    nameCard->text = Strings::Get(look->cardName);
    rarityCard->text = Strings::Get(rarity->title);
    rarityCard->color = rarity->colorTextLine;
    nationCard->text = Strings::Get("str_deck_fraction_rent") + ": " + Strings::Get(nation->titleIdNation);
    descriptionCard->text = Strings::Get(look->cardDescription);
    rentForAds->SetActive(GlobalSceneObject::isRentCardOnAds);
    rentForGold->SetActive(!GlobalSceneObject::isRentCardOnAds);
    txtPriceBtn->text = std::to_string(_shopList->shopListData->rentCardPrice);
    _onRent = std::move(onPlayClickToGetRent);
    WindowBehaviour::Show();
}

void RentCardsWindow::Rent() {
    if (_onRent) _onRent();
    Hide();
}

}
