#pragma once
#include "common/content/data_container.h"
#include "common/data/statistics.h"

namespace Kestrova::Client {

ENTRY(AchievementContainerData,
    (UserStatisticType) type,
    (const Picture*) icon,
    (String) nameId,
    (String) descriptionId,
    (int) valueToAchieve);

// The achievements that a player's profile shows, in this order.
struct AchievementContainer : DataContainer {
    DATA(AchievementContainer, (List<Ref<AchievementContainerData>>) data)

    Ref<AchievementContainerData> GetAchievementContainerData(UserStatisticType type) const {
        return FindBy(&AchievementContainerData::type, type, data);
    }
    // Under which the achievement's counter is kept; absent past the end.
    String GetNameByIndex(int index) const {
        return index >= 0 && index < data.Count() ? String(NameOf(data[index]->type)) : String();
    }
};

}
