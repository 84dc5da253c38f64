#include "client/common/profile/clan_war_group.h"

namespace Kestrova::Client {

void ClansInfoInClanWarGroupData::UpdateClanWarId(String groupId) {
    clanWarGroupId = groupId;
    clansInfoInClanWarGroupData = {};
}

int ClansInfoInClanWarGroupData::GetIndexClan(String clanId) const {
    int index = 0;
    for (auto& [id, points] : clansWarPoints) {
        if (id == clanId) return index;
        ++index;
    }
    return -1;
}

}
