#include "common/data/card_slot_machine.h"

namespace Kestrova::Client {

List<Ref<LevelSlotMachineData>> CardSlotMachineData::GetLevelSlotMachineData(int arenaRank) const {
    auto arena = arenaSlotMachineData.Last();
    for (auto& other : arenaSlotMachineData)
        if (other->arenaRank >= arenaRank) arena = other;
    return arena->levelSlotMachineData;
}

}
