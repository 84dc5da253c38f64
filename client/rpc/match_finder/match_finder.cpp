#include "client/rpc/match_finder/match_finder.h"
#include "base/log/log.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/match_finder/match_arguments.h"

namespace Kestrova::Client {

HANDLERS_OF(MatchFinder)

void MatchFinder::FindMatchEvent(int stage) {
    InvokeMatchFinder("findMatchEvent", New<FindMatchEventArgs>("", stage, New<Callback>("matchFinder", "MatchFound")));
}

void MatchFinder::FindFriendMatch(String friendId) {
    InvokeMatchFinder("findFriendMatch", New<FindFriendMatchArgs>(friendId));
}

void MatchFinder::InvokeMatchFinder(String methodName, Ref<Record> args) {
    Log::Debug("[MatchFinder] {0}", methodName);
    _clientRpcController->Send("matchFinder", methodName, args ? args : New<EmptyArgs>());
}

void MatchFinder::MatchFound(Ref<MatchFoundArgs> args) {
    Log::Debug("[MatchFound] match found... {0}; {1}", args->arenaName, args->playerId);
    battleType = args->battleType;
    OnMatchStarted(args->arenaName, args->playerId, args->isWithBot);
}

}
