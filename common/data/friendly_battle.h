#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// A friendly battle that is being arranged.
MESSAGE(FriendlyBattleProfile,
    (String) friendIdForFriendlyBattle,  // empty when there is none
    (String) arenaKey,
    (bool) myOffer,  // the player asked, not the friend
    (String) friendName);

}
