#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Vantrel {
struct SetServerVersionArguments;
struct SetTechnicalWorkArguments;
struct SetUserIdArguments;
}

namespace Kestrova::Client {

// What the server tells of the player: answers to requests and news of its own. It holds nothing;
// whoever needs an answer listens to its event.
class Profile : public Object, public ClientRpc {
public:
    CLASS(Profile, Object)
    HANDLERS(Profile)

    RAISES(SetServerVersion, SetServerVersionArguments)
    RAISES(SetTechnicalWork, SetTechnicalWorkArguments)
    RAISES(RestartGame, String)   // both carry the access token that the player uses from now on
    RAISES(ContinueGame, String)

    Event<String> OnLoggedPvp;    // the login succeeded, with the player's user id
    HANDLES(SetUserId, SetUserIdArguments)
};

}
