#include "client/common/profile/clan_war_group.h"
#include "base/values/make_tables.h"
#include "client/common/profile/clan_records.h"

namespace Kestrova::Client {

RECORD_TABLES(ClanChatData, ClanWarBattleData, ClansInfoInClanWarGroupData)  // which no method carries

void ClansInfoInClanWarGroupData::UpdateClanWarId(String groupId) {
    clanWarGroupId = groupId;
    clansInfoInClanWarGroupData = groupId == nextGroupId ? nextClans.Copy() : Map<String, Ref<ClanInfoInClanWarGroupData>>();
}

void ClansInfoInClanWarGroupData::AddClanToNextGroup(
    String groupId, String clanId, Ref<ClanInfoInClanWarGroupData> clan) {
    if (nextGroupId != groupId) nextClans = {};
    nextGroupId = groupId;
    nextClans.Set(clanId, clan);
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
