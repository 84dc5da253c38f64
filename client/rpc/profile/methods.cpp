/*
 * Lists calls 138 to 142 of the profile service with their argument types.
 */
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/method_table.h"

namespace Kestrova::Client {

// RestartGame and ContinueGame take a bare String, not a record.
MethodTable ProfileMethods() {
    return {
        Method<SetUserIdArguments>(138, "SetUserId"),
        Method<SetServerVersionArguments>(139, "SetServerVersion"),
        Method<SetTechnicalWorkArguments>(140, "SetTechnicalWork"),
        Method<String>(141, "RestartGame"),
        Method<String>(142, "ContinueGame"),
    };
}

}
