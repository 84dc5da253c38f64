#pragma once
#include "common/data/clan.h"

namespace Kestrova::Client {

// What a player asks of a clan through the profile service; the answers come from the clan service.
MESSAGE(JoinToClanArgs, (String) clanId);
MESSAGE(DonateCardToClanArgs, (String) messageId);

MESSAGE(InviteFriendToClanArgs, (String) userFriendId);
MESSAGE(InviteFriendToClanRequestArgs,
    (String) playerName,
    (String) fromUserId,
    (String) clanId,
    (Ref<ClanData>) clanData);

}
