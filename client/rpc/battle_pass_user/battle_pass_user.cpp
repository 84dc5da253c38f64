#include "client/rpc/battle_pass_user/battle_pass_user.h"
#include "client/rpc/battle_pass_user/messages.h"

namespace Kestrova::Client {

HANDLERS_OF(BattlePassUser)

}
