#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Asks how many stars the game deserves.
class RateUsWindow : public WindowBehaviour {
public:
    CLASS(RateUsWindow, WindowBehaviour)

    void Show(std::function<void()> /*rateAction*/, std::function<void()> /*closeAction*/) {}
};

}
