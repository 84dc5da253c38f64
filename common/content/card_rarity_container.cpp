#include "common/content/card_rarity_container.h"
#include "base/log/log.h"

namespace Kestrova::Client {

Ref<CardRarityInfo> CardRarityContainer::Item(CardInfo::CardRarity cardRarity) const {
    auto info = FindBy(&CardRarityInfo::cardRarity, cardRarity, cardRarityList);
    if (!info) Log::Debug("CardData: нет такой раритеры карты: {0}", cardRarity);
    return info;
}

}
