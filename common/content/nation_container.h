#pragma once
#include "common/content/data_container.h"
#include "common/data/card.h"

namespace Kestrova::Client {

ENTRY(NationContainerData, (CardInfo::Nation) nation, (const Picture*) iconNation, (String) titleIdNation);

struct NationContainer : DataContainer {
    DATA(NationContainer, (List<Ref<NationContainerData>>) cardContainerData)

    Ref<NationContainerData> GetNationContainerData(CardInfo::Nation nation) const {
        return FindBy(&NationContainerData::nation, nation, cardContainerData);
    }
};

}
