#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// All about a clan, with its members.
class ClanInfoWindow : public WindowBehaviour {
public:
    CLASS(ClanInfoWindow, WindowBehaviour)

    virtual void ShowOnClanInfoScreen(String /*clanId*/) {}  // as soon as the server has told of it
};

}
