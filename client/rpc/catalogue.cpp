#include "client/rpc/battle_pass_user/battle_pass_user.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/match_finder/match_finder.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/raid_user/raid_user.h"
#include "client/rpc/server_requests.h"
#include "client/rpc/time_component.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Rpc) {
    Singleton<ClientRpcController>();
    Singleton<ServerRequests>();
    Singleton<TimeComponent, TimeClientRpc, Time>("time");
    Singleton<Profile>("profile");
    Singleton<BattleUser>("battleUser");
    Singleton<ClanUser>("clanUser");
    Singleton<RaidUser>("raidUser");
    Singleton<TreasureUser>("treasureUser");
    Singleton<BattlePassUser>("battlePassUser");
    Singleton<MatchFinder>("matchFinder");
}

}
