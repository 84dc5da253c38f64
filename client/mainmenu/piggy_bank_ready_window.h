#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Tells that the piggy bank is full.
class PiggyBankReadyWindow : public WindowBehaviour {
public:
    CLASS(PiggyBankReadyWindow, WindowBehaviour)
};

}
