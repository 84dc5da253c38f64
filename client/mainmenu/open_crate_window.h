#pragma once
#include "common/base_behaviour.h"
#include "framework/values/event.h"

namespace Kestrova::Client {

// Opens a chest before the player's eyes.
class OpenCrateWindow : public BaseBehaviour {
public:
    CLASS(OpenCrateWindow, BaseBehaviour)

    Event<> HideOpenCrateWindow;
};

}
