#pragma once
#include "common/data/card.h"
#include "common/data/crafting.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// What a power card costs.
class PowercardsExchangeParams : public Object {
public:
    CLASS(PowercardsExchangeParams, Object)

    // By the rarities' names. One of a later version is left out.
    void SetExchangeDataList(const Map<String, Ref<PowercardsExchangeData>>& pricesByName);

    Map<CardInfo::CardRarity, Ref<PowercardsExchangeData>> exchangeDataList;
};

}
