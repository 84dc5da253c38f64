#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Tells what an update has changed, and hands out its reward.
class AllChangedWindow : public WindowBehaviour {
public:
    CLASS(AllChangedWindow, WindowBehaviour)

    void Show() override {}
};

}
