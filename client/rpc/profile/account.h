#pragma once
#include "common/data/player_name_mode.h"
#include "common/data/statistics.h"

namespace Kestrova::Client {

MESSAGE(ChangeNameArgs, (String) playerName);
MESSAGE(ChangePlayerNameModeArgs, (Ref<PlayerNameMode>) playerNameMode);

// The player's values after a change that the server accepted: a new name, a purchase, an upgrade.
MESSAGE(UpdateProfileDataSuccessArgs,
    (String) playerName,
    (int64_t) experience,
    (int) battlePoints,
    (int) ammo,
    (int) dogTags,
    (int) medals,
    (Ref<UserStatisticInfoFixed>) userStatistic);
MESSAGE(SetRankArgs, (int) rank, (String) arenaKey, (String) arenaKeyMax, (Ref<UserStatisticInfoFixed>) userStatistic);

// An administrator's question for this device's access token, and the answer, which returns both ids as they came.
MESSAGE(GetAccessTokenFromClientArgs, (String) userId, (String) adminComponentId);
MESSAGE(SetAccessTokenFromClientArgs, (String) userId, (String) accessToken, (String) adminComponentId);
MESSAGE(SetFacebookIdArgs, (String) facebookId);

MESSAGE(SetRestoreMainMenuDataArgs,
    (int64_t) newServerTime);  // in seconds, unlike other server times
// text_id names the texts "str_notification_", then the id, then "_name", "_desc" and so on.
MESSAGE(NotificationShowArgs, (String) text_id, (bool) isTwoButton);

}
