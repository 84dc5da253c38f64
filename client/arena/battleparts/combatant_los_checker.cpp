#include "client/arena/battleparts/combatant_los_checker.h"
#include "client/arena/controllers/squads_controller.h"

namespace Kestrova::Client {

void CombatantLOSChecker::Init(const SquadsController& squadsController, WarringGroup warringGroup) {
    _squadsController = &squadsController;
    CancelCalls();
    if (warringGroup == WarringGroup::Player) return object->SetActive(true);
    CheckLOS();
    CallRepeatedly("CheckLOS", 0.1f, 0.1f);
}

void CombatantLOSChecker::CheckLOS() {
    object->SetActive(_squadsController->IsPositionSeenByPlayer(object->WorldPosition()));
}

void CombatantLOSChecker::Begin(SceneObject& object, const SquadsController& squadsController,
                                WarringGroup warringGroup) {
    auto* checker = object.Get<CombatantLOSChecker>();
    if (!checker) checker = object.Add<CombatantLOSChecker>();
    checker->Init(squadsController, warringGroup);
}

}
