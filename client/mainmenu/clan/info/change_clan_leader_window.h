#pragma once
#include "client/mainmenu/player_user_data.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// In which a clan's leader chooses his successor.
class ChangeClanLeaderWindow : public WindowBehaviour {
public:
    CLASS(ChangeClanLeaderWindow, WindowBehaviour)

    void AddClanMember(Ref<PlayerUserData> /*member*/) {}
    void RemoveClanMember(String /*userId*/) {}
    void CheckMembers(List<Ref<PlayerUserData>> /*members*/) {}  // after a new login they may be others
};

}
