#pragma once
#include "common/data/battle.h"
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Kestrova::Client {

// Asks the server for an opponent, one operation for each kind of battle, and tells when the match is there.
// A request without a connection is dropped silently.
class MatchFinder : public Object, public ClientRpc {
public:
    CLASS(MatchFinder, Object)
    NEEDS((class ClientRpcController*) _clientRpcController)

    void FindMatch() { InvokeMatchFinder("findMatch"); }
    void FindMatchEvent(int stage);
    void FindMatchTryGermanDeck() { InvokeMatchFinder("findMatchTryGermanDeck"); }
    void FindMatchClanBattle() { InvokeMatchFinder("findMatchClanBattle"); }
    void FindMatchRaidBattle() { InvokeMatchFinder("findMatchRaidBattle"); }
    void FindMatchTreasureBattle() { InvokeMatchFinder("findMatchTreasureBattle"); }
    void FindFriendMatch(String friendId);
    void CloseSearchMatch() { InvokeMatchFinder("closeSearchMatch"); }

    // Of the match that was found last. Whoever has left one returns to it, whatever he seeks.
    BattleType battleType = BattleType::None;
    Event<String, int, bool> OnMatchStarted;  // the arena, the player's seat, whether the opponent is a bot

    HANDLERS(MatchFinder)
    HANDLES(MatchFound, MatchFoundArgs)

private:
    void InvokeMatchFinder(String methodName, Ref<Record> args = nullptr);
};

}
