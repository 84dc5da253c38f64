#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The opponent in the first battles, which run on the device.
class TutorialAIController : public BaseBehaviour {
public:
    CLASS(TutorialAIController, BaseBehaviour)

    virtual void Run() {}  // begins what he does in this battle
};

}
