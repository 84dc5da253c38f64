#pragma once
#include "common/clamped.h"
#include "common/data/card.h"

namespace Kestrova::Common::Data {

MESSAGE(CardCraftingData,
    (int) minimalArenaRank,  // the first arena with crafting
    (int) requiredShardsCount,
    (int64_t) offerTimeEnable,
    (int) offerCardsCount,
    (int) offerAmmoCount);
MESSAGE(CardCraftingParams, (Ref<CardCraftingData>) cardCraftingData);
struct CardCraftingProfile : Record {
    RECORD(CardCraftingProfile, (int) shardsCount, (CardInfo::CardType) offerCardType)

    void AddShards(int shards) { shardsCount = Clamped(int64_t(shardsCount) + shards); }

    bool isNeedShowWindow = false;  // new shards came since the crafting window was last shown
};

// What power cards cost.
MESSAGE(PowercardsExchangeData, (int) cardCurrency, (int) dogtagCost);  // copies and dog tags for one power card

}
