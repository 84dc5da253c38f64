#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

ENUM(BattlePointsRewardType, Arena, Event, Offer, Chest, MedalX)

// A reward on the road of battle points.
MESSAGE(BattlePointsRewardData,
    (String) id,
    (int) battlePoints,
    (int) battlePointsEnable,
    (BattlePointsRewardType) rewardType,
    (String) rewardId,     // what it is: for an arena the type of its chest
    (bool) isDestroyable,  // leaves the road once taken
    (int64_t) timeToGetReward);
MESSAGE(BattlePointsRewardProfileElement,
    (bool) state,  // taken, or run out
    (int64_t) timeEnd);

// The rewards taken, by id.
struct BattlePointsRewardProfile : Record {
    RECORD(BattlePointsRewardProfile, (Map<String, Ref<BattlePointsRewardProfileElement>>) battlePointsRewardStateMap)

    bool GetRewardState(const String& id) const;
    int64_t GetRewardTimeEnd(const String& id) const;
};

}
