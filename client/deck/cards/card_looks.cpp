#include "client/deck/cards/card_looks.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/content/references_containers.h"

namespace Kestrova::Client {

void CardLooks::Show(CardVisualizer& tile, CardInfo::CardType cardType) const {
    auto card = _cardDataListController->GetCardByType(cardType);
    auto nation = _referencesContainers->nationContainer->GetNationContainerData(card->nation);
    tile.SetCard(*card, *_referencesContainers);
    tile.SetStartVisible(false);
    tile.SetNation(nation ? nation->iconNation : nullptr);
}

void CardLooks::FillProgress(CardVisualizer& tile, CardInfo::CardType cardType) const {
    auto& profile = *_profileController->profileData;
    auto rarity = _cardDataListController->GetCardByType(cardType)->cardRarity;
    auto next = _cardRarityController->NextLevel(rarity, profile.GetCardLevel(cardType));
    tile.Fill(profile.GetCardCount(cardType), next->countCardForNextLevel,
              _profileController->GetPowerCardsFor(cardType), profile.ammo, next->priceForNextLevel);
    tile.FillExtra(_profileController->GetExtraCards(cardType), _cardRarityController->cardRarity[rarity]->extraCards);
    tile.SetMaxLevel(_profileController->IsMaxLevel(cardType));
}

void CardLooks::ShowProgress(CardVisualizer& tile, CardInfo::CardType cardType) const {
    tile.SetUpgradeVisible(true);
    tile.SetBackBlackActive(true);
    FillProgress(tile, cardType);
}

void CardLooks::ShowOwned(CardVisualizer& tile, CardInfo::CardType cardType) const {
    Show(tile, cardType);
    ShowProgress(tile, cardType);
    tile.SetLevel(_profileController->profileData->GetCardLevel(cardType));
}

}
