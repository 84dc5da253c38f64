#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The match's clock, as the player sees it.
class ArenaTimer : public BaseBehaviour {
public:
    CLASS(ArenaTimer, BaseBehaviour)

    virtual void Stop() {}
};

}
