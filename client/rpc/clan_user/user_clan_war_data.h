#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// A member's part in the clan war, as the others see it.
MESSAGE(UserClanWarData,
    (int) countBattles,
    (int) maxInfluencePoints);

}
