#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// In which the player chooses a name. It sends nothing: whoever opens it gets the name.
class ChangeNameWindow : public WindowBehaviour {
public:
    CLASS(ChangeNameWindow, WindowBehaviour)

    // The first name has to be chosen, so that the window can't be closed without one.
    void Show(std::function<void(String)>, bool /*isChangeName*/) {}
};

}
