#pragma once
#include "framework/rpc/callback.h"

namespace Vantrel {

struct LoginArguments : Record {
    RECORD(LoginArguments,
        (String) accessToken,
        (String) deviceId,
        (String) clientVersion,
        (Ref<UnresolvedCallback>) setServerVersion,
        (Ref<UnresolvedCallback>) setUserId,
        (Ref<UnresolvedCallback>) setTechnicalWork)
    KEPT((String) localUserId, (String) userId)
};

MESSAGE(SetUserIdArguments, (String) userId);
MESSAGE(SetServerVersionArguments, (String) serverVersion, (bool) needUpdate);
MESSAGE(SetTechnicalWorkArguments, (String) message);

// The server answers through one of the callbacks: the client starts again, or goes on.
MESSAGE(ReplaceAccessTokenArguments,
    (String) oldAccessToken,
    (String) newAccessToken,
    (Ref<Callback>) restartGame,
    (Ref<Callback>) continueGame);

}
