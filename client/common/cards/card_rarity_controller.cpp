#include "client/common/cards/card_rarity_controller.h"
#include "common/extensions/list_extension.h"

namespace Kestrova::Client {

void CardRarityController::SetCardRarity(Map<CardInfo::CardRarity, Ref<CardRarity>> rarities) {
    cardRarity = {};
    for (auto& [rarity, table] : rarities) {
        auto levels = Clone(table->cardRarity);
        cardRarity.Add(rarity, New<CardRarity>(levels, table->extraCards, table->priceForOneExtraCard));
    }
}

}
