#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// What everybody can see of a player.
class PlayerProfileWindow : public WindowBehaviour {
public:
    CLASS(PlayerProfileWindow, WindowBehaviour)

    void Show() override {}  // of this player himself
    virtual void Show([[maybe_unused]] String userId) {}
};

}
