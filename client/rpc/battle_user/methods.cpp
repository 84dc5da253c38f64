#include "framework/rpc/method_table.h"

namespace Kestrova::Client {

MethodTable BattleUserMethods() {
    return {
    };
}

}
