#include "client/common/cards/card_rarity_controller.h"

namespace Kestrova::Client {

void CardRarityController::SetCardRarity(Map<CardInfo::CardRarity, Ref<CardRarity>> rarities) {
    cardRarity = {};
    for (auto& [rarity, table] : rarities) {
        List<Ref<CardRarityData>> levels;
        for (auto& level : table->cardRarity) levels.Add(New<CardRarityData>(*level));
        cardRarity.Add(rarity, New<CardRarity>(levels, table->extraCards, table->priceForOneExtraCard));
    }
}

}
