#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Opens a chest before the player's eyes.
class OpenCrateWindow : public WindowBehaviour {
public:
    CLASS(OpenCrateWindow, WindowBehaviour)

    Event<> HideOpenCrateWindow;
};

}
