#pragma once
#include "common/content/data_container.h"

namespace Kestrova::Client {

ENTRY(RaidContainerData, (String) raidId, (const Picture*) raidSprite);

struct RaidContainer : DataContainer {
    DATA(RaidContainer,
        (List<Ref<RaidContainerData>>) raids,
        (List<const Picture*>) raidsStage)  // from stage 0

    Ref<RaidContainerData> GetRaidContainerDataByRaidId(const String& raidId) const {
        return FindBy(&RaidContainerData::raidId, raidId, raids);
    }
    const Picture* GetRraidsStage(int raidStage) const {
        return raidStage >= 0 && raidStage < raidsStage.Count() ? raidsStage[raidStage] : nullptr;
    }
};

}
