#include "base/values/make_tables.h"
#include "server/battles/match_kind.h"
#include "server/battles/match_result.h"
#include "server/clan_war.h"
#include "server/player.h"

namespace Server {

RECORD_TABLES(Player, ClanWar, MatchPlan, MatchResult)

}
