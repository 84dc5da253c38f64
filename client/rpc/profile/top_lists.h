#pragma once
#include "client/rpc/profile/player_user_data.h"
#include "common/data/clan.h"
#include "common/data/player_name_mode.h"

namespace Kestrova::Client {

MESSAGE(TopUserClanData, (String) clanName, (ClanInfo::BadgeType) clanType);

// A line of the list of the best players.
MESSAGE(TopUser,
    (int) positionInTop,  // from 0
    (String) userId,
    (int) moving,  // places won since the last list
    (String) playerName,
    (Ref<TopUserClanData>) clanData,  // none without a clan
    (int64_t) experience,
    (int) battlePoints,
    (Ref<PlayerNameMode>) playerNameMode);

// A line of the list of the best clans.
MESSAGE(TopClan,
    (int) positionInTop,
    (String) clanId,
    (int) moving,
    (String) clanName,
    (ClanInfo::BadgeType) clanType,
    (int) memberCountMax,
    (int) memberCount,
    (int) battlePoints);

MESSAGE(SendTopUsersArgs, (List<Ref<TopUser>>) topUsers, (Ref<TopUser>) topUser);
MESSAGE(GetTopUserNumberArgs, (String) userId);
MESSAGE(SendTopPlayerNumberArgs, (int) topUserNumber);  // from 0; -1 for a player who is not in the list
MESSAGE(SendTopClansArgs, (List<Ref<TopClan>>) topClans);

MESSAGE(GetPlayerUserDataByUserIdArgs, (String) userId);
MESSAGE(SendPlayerUserDataByUserIdArgs, (Ref<PlayerUserDataFixed>) playerUserData);

}
