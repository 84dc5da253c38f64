#include "client/rpc/treasure_user/treasure_user.h"
#include "client/rpc/treasure_user/messages.h"

namespace Kestrova::Client {

HANDLERS_OF(TreasureUser)

}
