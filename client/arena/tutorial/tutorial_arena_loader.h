#pragma once
#include <memory>
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class BattleSimulation;

// Builds the field of the first battles, which run on the device.
class TutorialArenaLoader : public BaseBehaviour {
public:
    CLASS(TutorialArenaLoader, BaseBehaviour)

    int currentStepBattle = -1;  // the one that is played, counted like completedStepBattleTutorial
    std::shared_ptr<BattleSimulation> battle;  // none before the match
    virtual void HideFogOfWar() {}  // of the player
};

}
