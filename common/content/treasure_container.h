#pragma once
#include "common/content/data_container.h"

namespace Kestrova::Client {

ENTRY(TreasureContainerData, (String) treasureId, (const Picture*) treasureBackSprite);

struct TreasureContainer : DataContainer {
    DATA(TreasureContainer, (List<Ref<TreasureContainerData>>) treasures)

    // An empty entry when the treasure isn't listed.
    Ref<TreasureContainerData> GetTreasureContainerData(const String& treasureId) const {
        auto data = FindBy(&TreasureContainerData::treasureId, treasureId, treasures);
        return data ? data : New<TreasureContainerData>();
    }
};

}
