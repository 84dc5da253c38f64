#pragma once
#include "common/content/data_container.h"
#include "common/data/card.h"

namespace Kestrova::Client {

ENTRY(CardRarityInfo,
    (CardInfo::CardRarity) cardRarity,
    (String) title,
    (Color) color,
    (Color) colorCardBack,  // behind the card's picture
    (Color) colorText,
    (Color) colorTextLine);

// The colours of each card rarity.
struct CardRarityContainer : DataContainer {
    DATA(CardRarityContainer, (List<Ref<CardRarityInfo>>) cardRarityList)
    Ref<CardRarityInfo> Item(CardInfo::CardRarity cardRarity) const;  // none leaves a line in the log
};

}
