#pragma once
#include "framework/rpc/invocation.h"

namespace Vantrel {

// Both travel as their members' names.
PLAIN_ENUM(ErrorLevels, WARNING, ERROR)
PLAIN_ENUM(ErrorMessages, ProfileResetted, ServerStopped, UserRemoved, UserResetted, AnotherDevice)

// The one form in which a failed call is reported, by the server or by this client.
struct ErrorArguments : Record {
    RECORD(ErrorArguments,
        (String) errorLevel,    // of ErrorLevels
        (String) errorName,     // "SessionClosed", or the short type name of an exception
        (String) errorMessage,  // of ErrorMessages when the name is "LogoutException"
        (String) rpcMessage)    // the failed call as text
    KEPT((Ref<Invocation>) invocation)  // the failed call itself, which only the older transport can carry
};

// The same texts as the server's tools exchange them; no call of the game carries it.
MESSAGE(InvocationError, (String) errorLevel, (String) errorName, (String) errorMessage, (String) rpcMessage);
// A failure inside the server, and where it happened there.
MESSAGE(RpcError, (int) errorLevel, (String) message, (String) callstack, (String) file, (int) line);

}
