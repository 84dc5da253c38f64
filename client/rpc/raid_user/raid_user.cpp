#include "client/rpc/raid_user/raid_user.h"
#include "client/rpc/raid_user/messages.h"
#include "framework/log/note.h"

namespace Kestrova::Client {

HANDLERS_OF(RaidUser)

RaidUser::RaidUser() { Note(OnGameResultRaidBattle, "GameResultRaidBattle"); }

}
