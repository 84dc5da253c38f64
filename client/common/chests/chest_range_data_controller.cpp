#include "client/common/chests/chest_range_data_controller.h"

namespace Kestrova::Client {

void ChestRangeDataController::SetChestRangeDataController(
    List<Ref<ChestRangeData>> arenas, List<Ref<ChestData>> clanChest, List<Ref<ChestData>> piggyBankChest) {
    chestList = arenas.Copy();
    clanChestData = clanChest.Copy();
    piggyBankChestData = piggyBankChest.Copy();
}

Ref<ChestRangeData> ChestRangeDataController::GetDataByKey(int key) const {
    if (auto arena = chestList.Find([&](auto& one) { return one->arenaKey == key; })) return arena;
    return key < chestList.Count() ? chestList.First() : chestList.Last();
}

Ref<ChestData> ChestRangeDataController::GetPiggyBankDataByLevel(int level) const {
    return level < piggyBankChestData.Count() ? piggyBankChestData[level] : piggyBankChestData.Last();
}

}
