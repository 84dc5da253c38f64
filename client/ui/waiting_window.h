#pragma once
#include "client/ui/shared_hold.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Covers the screen while the player has to wait. Whoever makes him wait holds a cover of his own, and the window goes
// with the last one:
//
//     cover = _waitingWindow->Cover();  // std::shared_ptr<void> cover;
//     …
//     cover = nullptr;
//
// Requests to the server have theirs from ServerRequests.
class WaitingWindow : public WindowBehaviour {
public:
    CLASS(WaitingWindow, WindowBehaviour)
    std::shared_ptr<void> Cover();

private:
    using WindowBehaviour::Hide;
    using WindowBehaviour::Show;

    SharedHold covers;
};

}
