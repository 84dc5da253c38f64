#pragma once
#include "framework/rpc/callback.h"

namespace Vantrel {

MESSAGE(SetSessionInfoArguments,
    (String) sessionId,                   // empty or absent: no session is open
    (List<String>) serverComponentNames,  // those that the client may call
    (bool) conflictDevices);              // the account is in use on another device

MESSAGE(GetServerTimeArguments, (Ref<Callback>) setServerTime);
MESSAGE(SetServerTimeArguments, (int64_t) serverTime);  // whole seconds since 1970

MESSAGE(EchoPingArguments, (String) message, (Ref<Callback>) pong);

}
