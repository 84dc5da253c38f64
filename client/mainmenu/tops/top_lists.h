#pragma once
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

}
