#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Brings a lost connection back and the scene up to date.
class NetworkController : public BaseBehaviour {
public:
    CLASS(NetworkController, BaseBehaviour)

    virtual void ReconnectToServer() {}
};

}
