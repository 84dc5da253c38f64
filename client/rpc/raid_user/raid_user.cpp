#include "client/rpc/raid_user/raid_user.h"
#include "base/log/note.h"
#include "client/rpc/raid_user/messages.h"

namespace Kestrova::Client {

HANDLERS_OF(RaidUser)

RaidUser::RaidUser() { Note(OnGameResultRaidBattle, "GameResultRaidBattle"); }

}
