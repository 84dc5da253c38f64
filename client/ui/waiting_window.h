#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Covers the screen while the game waits for the server or a service.
class WaitingWindow : public BaseBehaviour {
public:
    CLASS(WaitingWindow, BaseBehaviour)

    virtual void Hide() {}
};

}
