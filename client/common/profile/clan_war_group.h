#pragma once
#include "base/values/map.h"
#include "common/data/clan.h"

namespace Kestrova::Client {

struct ClanInfoInClanWarGroupData : Record {
    RECORD(ClanInfoInClanWarGroupData, (String) clanName, (ClanInfo::BadgeType) clanBadgeType)
    void SetDefaults() { clanName = ""; }
};

// The clans that fight the player's clan war on one map.
struct ClansInfoInClanWarGroupData : Record {
    RECORD(ClansInfoInClanWarGroupData,
        (String) clanWarGroupId,
        (Map<String, Ref<ClanInfoInClanWarGroupData>>) clansInfoInClanWarGroupData,
        (Map<String, int>) clansWarPoints,  // in the server's order, which gives each clan its colour
        (bool) clanWarIsGoOn)
    void SetDefaults() { clanWarGroupId = ""; }

    // A new group: of its clans those are known whose names came before it.
    void UpdateClanWarId(String groupId);
    Ref<ClanInfoInClanWarGroupData> GetClanInfoInClanWarGroupData(String clanId) const {
        return clansInfoInClanWarGroupData.Get(clanId);
    }
    void AddClan(String clanId, Ref<ClanInfoInClanWarGroupData> clan) { clansInfoInClanWarGroupData.Set(clanId, clan); }
    void RemoveClan(String clanId) { clansInfoInClanWarGroupData.Remove(clanId); }
    int GetClanWarPoints(String clanId) const { return clansWarPoints.Get(clanId); }
    int GetIndexClan(String clanId) const;  // -1 for a clan without points

    // A clan's name may come before the state of its war, which makes that group the player's.
    void AddClanToNextGroup(String groupId, String clanId, Ref<ClanInfoInClanWarGroupData> clan);

private:
    String nextGroupId;
    Map<String, Ref<ClanInfoInClanWarGroupData>> nextClans;
};

}
