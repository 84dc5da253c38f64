#include "common/data/loot.h"

namespace Kestrova::Client {

List<Ref<SlotsCardData>> LootFromChestData::GetCards() const {
    List<Ref<SlotsCardData>> all;
    if (cardByNation.IsNull()) return all;
    for (auto& [nation, data] : cardByNation)
        if (!data->cards.IsNull()) all.AddRange(data->cards);
    return all;
}

void LootFromChestData::SetCardByNation(String nation, List<Ref<SlotsCardData>> cards) {
    cardByNation.Add(std::move(nation), New<SlotsCardByNationData>(std::move(cards)));
}

Ref<LootFromChestData> OrEmpty(Ref<LootFromChestData> loot) { return loot ? loot : New<LootFromChestData>(); }

}
