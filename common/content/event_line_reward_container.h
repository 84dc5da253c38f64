#pragma once
#include "base/values/enumeration.h"
#include "common/content/data_container.h"

namespace Kestrova::Client {

PLAIN_ENUM(EventLineRewardType, None, CardCommon, CardRare, CardEpic, DogTags, Ammo)

ENTRY(EventLineRewardContainerData, (EventLineRewardType) rewardType, (const Picture*) rewardIco);

// A picture for each kind of reward on an event's line.
struct EventLineRewardContainer : DataContainer {
    DATA(EventLineRewardContainer, (List<Ref<EventLineRewardContainerData>>) eventLineRewardContainerData)

    Ref<EventLineRewardContainerData> Item(EventLineRewardType rewardType) const {
        return FindBy(&EventLineRewardContainerData::rewardType, rewardType, eventLineRewardContainerData);
    }
};

}
