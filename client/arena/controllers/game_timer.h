#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The clock of a battle.
class GameTimer : public BaseBehaviour {
public:
    CLASS(GameTimer, BaseBehaviour)

    virtual void PauseTimer() {}
};

}
