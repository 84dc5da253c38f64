#include "framework/rpc/protocol_registry.h"

namespace Vantrel {

MethodTable AuthMethods(), PvpAuthMethods(), PlayerAuthMethods(), TimeMethods(), SystemMethods(), EchoMethods();

}

namespace Kestrova::Client {

MethodTable BattleUserMethods(), ClanUserMethods(), RaidUserMethods(), TreasureUserMethods(), BattlePassUserMethods();
MethodTable ProfileMethods(), MatchFinderMethods(), CheaterMethods();
MethodTable AdminEventsControllerMethods(), AdminLogMethods(), AdminMailControllerMethods(), AdminPlayersInfo2Methods();
MethodTable AdminSaveMethods(), AdminStatisticsMethods(), AdminStorageMethods();

}

namespace Vantrel {

using namespace Kestrova::Client;

static const struct {
    int number;
    const char* name;
    MethodTable (*methods)();
} components[] = {
    {1, "auth", AuthMethods},
    {2, "pvpAuth", PvpAuthMethods},
    {3, "playerAuth", PlayerAuthMethods},
    {4, "time", TimeMethods},
    {5, "system", SystemMethods},
    {6, "battleUser", BattleUserMethods},
    {7, "clanUser", ClanUserMethods},
    {8, "raidUser", RaidUserMethods},
    {9, "treasureUser", TreasureUserMethods},
    {10, "battlePassUser", BattlePassUserMethods},
    {11, "echo", EchoMethods},
    {12, "profile", ProfileMethods},
    {13, "matchFinder", MatchFinderMethods},
    {14, "cheater", CheaterMethods},
    {15, "adminEventsController", AdminEventsControllerMethods},
    {16, "adminLog", AdminLogMethods},
    {17, "adminMailController", AdminMailControllerMethods},
    {18, "adminPlayersInfo2", AdminPlayersInfo2Methods},
    {19, "adminSave", AdminSaveMethods},
    {20, "adminStatistics", AdminStatisticsMethods},
    {21, "adminStorage", AdminStorageMethods},
};

const IndexedInfoList<ComponentInfo>& ProtocolRegistry() {
    static const auto registry = [] {
        IndexedInfoList<ComponentInfo> list;
        for (auto& [number, name, methods] : components) {
            ComponentInfo component = {number, name, {}};
            for (auto& method : methods()) component.methods.add(method);
            list.add(std::move(component));
        }
        return list;
    }();
    return registry;
}

}
