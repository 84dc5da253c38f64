#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Invites to the battle that teaches how to lead squads by hand, and pays its reward afterwards.
class MenuTutorialDirectControlWindow : public WindowBehaviour {
public:
    CLASS(MenuTutorialDirectControlWindow, WindowBehaviour)

    void Show() override {}
};

}
