#pragma once
#include "common/data/clan_building.h"

namespace Kestrova::Client {

inline int LevelOf(const ClanBuildProfile& clan, int building) {
    return clan.buildLevels.IsNull() || building >= clan.buildLevels.Count() ? 0 : clan.buildLevels[building];
}

}
