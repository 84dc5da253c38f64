#pragma once
#include "common/data/chest_range.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// What the chests hold, for the screens that show it.
class ChestRangeDataController : public Object {
public:
    CLASS(ChestRangeDataController, Object)

    void SetChestRangeDataController(List<Ref<ChestRangeData>> arenas, List<Ref<ChestData>> clanChest,
                                     List<Ref<ChestData>> piggyBankChest);
    // An unknown arena gets the first one's chests when its number is below their count, or else the last one's.
    Ref<ChestRangeData> GetDataByKey(int key) const;
    Ref<ChestData> GetPiggyBankDataByLevel(int level) const;  // past the last level the last chest

    List<Ref<ChestRangeData>> chestList;
    List<Ref<ChestData>> clanChestData;
    List<Ref<ChestData>> piggyBankChestData;
};

}
