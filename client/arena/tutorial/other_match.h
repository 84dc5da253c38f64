#pragma once
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/profile/profile.h"

namespace Kestrova::Client {

// A match that the player has left goes on while he has a lesson. As long as this lives, nobody hears what the server
// says of it, and its result only changes what he has: it must be made before the lesson's scene listens to results.
class OtherMatch {
public:
    OtherMatch(Map<String, ClientRpc*> components, const Profile& profile);
    ~OtherMatch();

private:
    Map<String, ClientRpc*> components;  // which the server calls
    ClientRpc* battleUser;
    BattleUser unheard;
    Profile withoutScene;
};

}
