#pragma once
#include "common/data/card.h"
#include "common/data/crafting.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// What a power card costs.
class PowercardsExchangeParams : public Object {
public:
    CLASS(PowercardsExchangeParams, Object)

    // Fails for a rarity that this client doesn't know, and keeps the old prices then.
    void SetExchangeDataList(const Map<String, Ref<PowercardsExchangeData>>& pricesByName);

    Map<CardInfo::CardRarity, Ref<PowercardsExchangeData>> exchangeDataList;
};

}
