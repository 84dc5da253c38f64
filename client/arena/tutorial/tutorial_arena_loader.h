#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Builds the field of the first battles, which run on the device.
class TutorialArenaLoader : public BaseBehaviour {
public:
    CLASS(TutorialArenaLoader, BaseBehaviour)

    int currentStepBattle = -1;  // the one that is played, counted like completedStepBattleTutorial
    virtual void HideFogOfWar() {}  // of the player
};

}
