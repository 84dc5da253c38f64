#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Rebuilds a running match from what the server remembers of it.
class RestoreController : public BaseBehaviour {
public:
    CLASS(RestoreController, BaseBehaviour)

    virtual void GetRestoreMatchDataInBattle() {}
};

}
