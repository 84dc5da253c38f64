#pragma once
#include "client/mainmenu/profile/player_user_data.h"
#include "client/mainmenu/tops/top_lists.h"

namespace Kestrova::Client {

MESSAGE(SendTopUsersArgs, (List<Ref<TopUser>>) topUsers, (Ref<TopUser>) topUser);
MESSAGE(GetTopUserNumberArgs, (String) userId);
MESSAGE(SendTopPlayerNumberArgs, (int) topUserNumber);  // from 0; -1 for a player who is not in the list
MESSAGE(SendTopClansArgs, (List<Ref<TopClan>>) topClans);

MESSAGE(GetPlayerUserDataByUserIdArgs, (String) userId);
MESSAGE(SendPlayerUserDataByUserIdArgs, (Ref<PlayerUserDataFixed>) playerUserData);

}
