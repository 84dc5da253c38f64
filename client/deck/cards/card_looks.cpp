#include "client/deck/cards/card_looks.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void CardLooks::Show(CardVisualizer& tile, CardInfo::CardType cardType) const {
    auto card = _cardDataListController->GetCardByType(cardType);
    auto rarity = _referencesContainers->cardRarityContainer->Item(card->cardRarity);
    auto nation = _referencesContainers->nationContainer->GetNationContainerData(card->nation);
    tile.SetImage(_referencesContainers->cardContainer->GetCardBack(cardType));
    tile.SetLegendary(card->cardRarity == CardInfo::CardRarity::Legendary);
    tile.SetGeneral(card->isCommander);
    tile.SetStartVisible(false);
    tile.SetBackColor(rarity->colorCardBack);
    tile.SetLevelBack(rarity->colorTextLine);
    tile.SetNation(nation ? nation->iconNation : nullptr);
}

void CardLooks::ShowProgress(CardVisualizer& tile, CardInfo::CardType cardType) const {
    auto& profile = *_profileController->profileData;
    auto rarity = _cardDataListController->GetCardByType(cardType)->cardRarity;
    auto next = _cardRarityController->NextLevel(rarity, profile.GetCardLevel(cardType));
    tile.SetUpgradeVisible(true);
    tile.SetBackBlackActive(true);
    tile.Fill(profile.GetCardCount(cardType), next->countCardForNextLevel, profile.GetPowerCards(rarity), profile.ammo,
              next->priceForNextLevel);
    tile.FillExtra(_profileController->GetExtraCards(cardType), _cardRarityController->cardRarity[rarity]->extraCards);
    tile.SetMaxLevel(_profileController->IsMaxLevel(cardType));
}

void CardLooks::ShowOwned(CardVisualizer& tile, CardInfo::CardType cardType) const {
    Show(tile, cardType);
    ShowProgress(tile, cardType);
    int level = _profileController->profileData->GetCardLevel(cardType) + 1;
    tile.SetLevel(Strings::Get("str_deck_level") + " " + std::to_string(level));
}

}
