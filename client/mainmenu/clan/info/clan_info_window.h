#pragma once
#include "client/mainmenu/player_user_data.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// All about a clan, with its members, and all that the player can do about it. Whom the clan has invited accepts here.
class ClanInfoWindow : public WindowBehaviour {
public:
    CLASS(ClanInfoWindow, WindowBehaviour)

    virtual void ShowOnClanInfoScreen(String /*clanId*/) {}  // as soon as the server has told of it
    bool CheckIsMyClan() const { return false; }
    void ChangeClanLeader(String /*oldClanLeader*/, String /*newClanLeader*/) {}
};

}
