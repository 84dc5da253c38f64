#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Leads a new player through the first battles.
class ArenaTutorialController : public BaseBehaviour {
public:
    CLASS(ArenaTutorialController, BaseBehaviour)

    bool isTutorialFirstSquad = false;  // has been deployed in this battle
    virtual void EventSystemSetActive([[maybe_unused]] bool value) {}  // whether the scene feels touches
};

}
