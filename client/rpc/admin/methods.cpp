#include "base/values/make_tables.h"
#include "framework/rpc/method_table.h"

// The server's own tools. The client sends none of them, but a frame that names one must still be read.
namespace Kestrova::Client {

MethodTable AdminEventsControllerMethods() {
    return {
        Method<EmptyArgs>(1, "adminSetNextEvent"),
        Method<EmptyArgs>(2, "adminSetEvent"),
    };
}

MethodTable AdminLogMethods() {
    return {
        Method<EmptyArgs>(1, "getLog"),
    };
}

MethodTable AdminMailControllerMethods() {
    return {
        Method<EmptyArgs>(1, "adminAddMailMessage"),
        Method<EmptyArgs>(2, "adminGetHistoryMessages"),
        Method<EmptyArgs>(3, "adminForceRemoveMessage"),
        Method<EmptyArgs>(4, "adminAddPromoCode"),
        Method<EmptyArgs>(5, "adminGetPromoCodesTable"),
        Method<EmptyArgs>(6, "adminForceRemovePromoCode"),
    };
}

MethodTable AdminPlayersInfo2Methods() {
    return {
        Method<EmptyArgs>(1, "getPlayersOnline"),
        Method<EmptyArgs>(2, "getAllPlayers"),
        Method<EmptyArgs>(3, "getPlayerData"),
        Method<EmptyArgs>(4, "sendPlayerData"),
        Method<EmptyArgs>(5, "getMatchesState"),
        Method<EmptyArgs>(6, "editProfileFieldsAmmo"),
        Method<EmptyArgs>(7, "editProfileFieldsDogtags"),
        Method<EmptyArgs>(8, "editProfileFieldsBattlepoints"),
        Method<EmptyArgs>(9, "editProfileFieldsLevelUp"),
        Method<EmptyArgs>(10, "editProfileFieldsPlayerName"),
        Method<EmptyArgs>(11, "playerUnlinkFacebook"),
    };
}

MethodTable AdminSaveMethods() {
    return {
        Method<EmptyArgs>(1, "getSave"),
        Method<EmptyArgs>(2, "putSave"),
        Method<EmptyArgs>(3, "deleteSave"),
    };
}

MethodTable AdminStatisticsMethods() {
    return {
        Method<EmptyArgs>(1, "getStatistics"),
        Method<EmptyArgs>(2, "getServerInfo"),
        Method<EmptyArgs>(3, "setServerInfo"),
    };
}

MethodTable AdminStorageMethods() {
    return {
        Method<EmptyArgs>(1, "get"),
        Method<EmptyArgs>(2, "put"),
        Method<EmptyArgs>(3, "remove"),
        Method<EmptyArgs>(4, "getAccessToken"),
        Method<EmptyArgs>(5, "replaceAccessToken"),
    };
}

}
