#include "base/values/make_tables.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/method_table.h"
#include "framework/rpc/session_arguments.h"

namespace Vantrel {

RECORD_TABLES(InvocationError, RpcError)  // which no method carries

MethodTable AuthMethods() {
    return {
        Method<LoginArguments>(1, "login"),
        Method<LoginArguments>(2, "loginPvp"),
        Method<SetUserIdArguments>(3, "setUserIdHandler"),
        Method<EmptyArgs>(4, "restartGame"),
        Method<EmptyArgs>(5, "continueGame"),
        Method<SetServerVersionArguments>(6, "setServerVersion"),
    };
}

MethodTable PvpAuthMethods() {
    return {
        Method<ReplaceAccessTokenArguments>(1, "replaceAccessToken"),
    };
}

MethodTable PlayerAuthMethods() {
    return {
        Method<ReplaceAccessTokenArguments>(1, "replaceAccessToken"),
    };
}

MethodTable TimeMethods() {
    return {
        Method<GetServerTimeArguments>(1, "getServerTime"),
        Method<SetServerTimeArguments>(2, "setServerTime"),
    };
}

MethodTable SystemMethods() {
    return {
        Method<SetSessionInfoArguments>(1, "setSessionInfo"),
        Method<ErrorArguments>(2, "onError"),
    };
}

MethodTable EchoMethods() {
    return {
        Method<EchoPingArguments>(1, "ping"),
        Method<String>(2, "Pong"),
    };
}

}
