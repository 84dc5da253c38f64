/*
 * Lists the calls of the match finder, numbered 1 to 9, each with its name and the record that
 * carries its arguments.
 */
#include "base/values/make_tables.h"
#include "client/rpc/match_finder/match_arguments.h"
#include "framework/rpc/method_table.h"

namespace Kestrova::Client {

MethodTable MatchFinderMethods() {
    // Number, name and argument type belong together. Six entries take no arguments.
    return {
        Method<EmptyArgs>(1, "findMatch"),
        Method<FindMatchEventArgs>(2, "findMatchEvent"),
        Method<EmptyArgs>(3, "findMatchTryGermanDeck"),
        Method<EmptyArgs>(4, "closeSearchMatch"),
        Method<FindFriendMatchArgs>(5, "findFriendMatch"),
        Method<EmptyArgs>(6, "findMatchClanBattle"),
        Method<EmptyArgs>(7, "findMatchRaidBattle"),
        Method<EmptyArgs>(8, "findMatchTreasureBattle"),
        Method<MatchFoundArgs>(9, "MatchFound"),
    };
}

}
