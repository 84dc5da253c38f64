#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class PowercardsExchangeWindow : public WindowBehaviour {
public:
    CLASS(PowercardsExchangeWindow, WindowBehaviour)
};

}
