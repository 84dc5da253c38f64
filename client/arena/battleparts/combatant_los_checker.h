#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

class SquadsController;

// Hides what lies on the field while the player's side doesn't see that place.
class CombatantLOSChecker : public BaseBehaviour {
public:
    CLASS(CombatantLOSChecker, BaseBehaviour)
    CALLS(CheckLOS)

    void Init(const SquadsController& squadsController, WarringGroup warringGroup);  // his own he always sees
    void CheckLOS();
    // Of an object that may have none of these yet.
    static void Begin(SceneObject& object, const SquadsController& squadsController, WarringGroup warringGroup);

private:
    const SquadsController* _squadsController = nullptr;
};

}
