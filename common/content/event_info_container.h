#pragma once
#include "common/content/data_container.h"

namespace Kestrova::Client {

ENTRY(EventInfoContainerData, (String) eventId, (const Picture*) eventIco);

struct EventInfoContainer : DataContainer {
    DATA(EventInfoContainer, (List<Ref<EventInfoContainerData>>) eventInfoContainerData)

    Ref<EventInfoContainerData> Item(const String& eventId) const {
        return FindBy(&EventInfoContainerData::eventId, eventId, eventInfoContainerData);
    }
};

}
