#pragma once
#include "common/data/clan.h"

namespace Kestrova::Client {

// A friend asks the player into his clan. Without an invitation the texts are empty.
struct InviteFriendToClanRequestData : Record {
    RECORD(InviteFriendToClanRequestData,
        (String) playerName,
        (String) fromUserId,
        (String) clanId,
        (Ref<ClanData>) clanData)

    void SetDefaults() { playerName = fromUserId = clanId = ""; }
};

}
