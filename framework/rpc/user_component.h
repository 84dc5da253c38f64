#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Vantrel {

MESSAGE(TryReplaceLocalUserIdArguments, (String) newLocalUserId);
MESSAGE(CompleteReplaceLocalUserIdArguments, (bool) result);
MESSAGE(UpdateUserLevelArguments, (int) level);
MESSAGE(CompleteUpdateArguments, (bool) result);

// Tells the server of a new local user id and of the player's level: the component "user". Only the older transport
// carries its calls, and the server's answers have no handler there, so that they are reported as failed calls.
class UserComponent : public Object, public ClientRpc {
public:
    CLASS(UserComponent, Object)
    NEEDS((class IRpcClient*) rpc, (class Auth*) auth)

    void TryReplaceLocalUserId(String newLocalUserId);
    void ontryReplaceLocalUserId(Ref<CompleteReplaceLocalUserIdArguments> arguments);
    void UpdateLevel(int level);

    Event<> conflictDetected;      // the server has refused the new id
    Event<> replaceSuccessfully;

    HANDLERS(UserComponent)

private:
    String localUserId;
};

}
