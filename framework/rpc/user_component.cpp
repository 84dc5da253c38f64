#include "framework/rpc/user_component.h"
#include "base/values/make_tables.h"
#include "framework/rpc/auth.h"
#include "framework/rpc/i_rpc_client.h"

namespace Vantrel {

HANDLERS_OF(UserComponent)
RECORD_TABLES(
    TryReplaceLocalUserIdArguments, CompleteReplaceLocalUserIdArguments, UpdateUserLevelArguments,
    CompleteUpdateArguments)

void UserComponent::TryReplaceLocalUserId(String newLocalUserId) {
    localUserId = newLocalUserId;
    rpc->SendImmediately("user", "tryReplaceLocalUserId", New<TryReplaceLocalUserIdArguments>(newLocalUserId));
}

void UserComponent::ontryReplaceLocalUserId(Ref<CompleteReplaceLocalUserIdArguments> arguments) {
    if (arguments->result) {
        auth->ReplaceAccessToken(localUserId);
        replaceSuccessfully();
    } else {
        conflictDetected();
    }
    localUserId = "";
}

void UserComponent::UpdateLevel(int level) {
    rpc->Send("user", "updateUserLevel", New<UpdateUserLevelArguments>(level));
}

}
