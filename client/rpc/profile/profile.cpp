#include "client/rpc/profile/profile.h"
#include "framework/rpc/login_arguments.h"

namespace Kestrova::Client {

HANDLERS_OF(Profile)

void Profile::SetUserId(Ref<SetUserIdArguments> args) { OnLoggedPvp(args->userId); }

}
