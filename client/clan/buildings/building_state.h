#pragma once
#include "base/values/or_empty.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/member_state.h"
#include "common/data/clan_building.h"

namespace Kestrova::Client {

inline int LevelOf(const ClanBuildProfile& clan, int building) {
    return clan.buildLevels.IsNull() || building >= clan.buildLevels.Count() ? 0 : clan.buildLevels[building];
}

// What the player himself has done and may do
inline Ref<ClanBuildUserDynamicData> OwnState(const ProfileData& player) {
    return OrEmpty(OrEmpty(player.userInClanDynamicData)->clanBuildUserDynamicData);
}

}
