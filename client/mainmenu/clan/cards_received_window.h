#pragma once
#include "client/rpc/clan_user/member_state.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Which clanmates gave the player cards.
class CardsReceivedWindow : public WindowBehaviour {
public:
    CLASS(CardsReceivedWindow, WindowBehaviour)
    using WindowBehaviour::Show;

    // The server hears that he has seen them at once, or when the window closes.
    virtual void Show(Ref<CardsReceivedData>, bool /*isSeenAtOnce*/) {}
};

}
