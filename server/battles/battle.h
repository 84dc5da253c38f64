#pragma once
#include "client/rpc/battle_user/match_restore.h"
#include "framework/rpc/invocation.h"

namespace Server {

using namespace Kestrova;
using namespace Kestrova::Client;

// What a match plays: a battle by the rules (online_battle.h), or one that is written down (written_battle.h).
class Battle {
public:
    static constexpr float TickLength = 0.1f;  // in seconds

    virtual ~Battle() = default;

    // What the server tells as the next tick passes: each call goes to the client, or straight to BattleUser by
    // Utils::RpcSendOnClient.
    virtual List<Ref<Invocation>> Tick() = 0;
    // All that there is to know now, for a client that comes, or comes back.
    virtual Ref<GetRestoreMatchDataArgs> Snapshot() = 0;
    virtual void RepeatSpeeds() {}  // which no snapshot holds, for who didn't hear of them
    virtual void Take(const Invocation& request) = 0;  // what the player does
    virtual bool IsOver() const = 0;                   // after the result
};

}
