#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Covers the screen while a request is on its way: shown right before it is sent, hidden by its answer or failure.
class WaitingWindow : public WindowBehaviour {
public:
    CLASS(WaitingWindow, WindowBehaviour)
};

}
