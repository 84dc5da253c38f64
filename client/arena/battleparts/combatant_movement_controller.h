#pragma once
#include "base/values/enumeration.h"
#include "common/base_behaviour.h"

namespace Engine { class NavigationAgent; }

namespace Kestrova::Client {

class ArenaLoader;
class Combatant;
class Squad;

PLAIN_ENUM(AxisOfRotation, X, Y, Z, None)

// Lets a soldier or vehicle follow its squad, turns its hull to where they go and its weapon to the target.
class CombatantMovementController : public BaseBehaviour {
public:
    CLASS(CombatantMovementController, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) moveTransform,    // the hull; the first part without any
        (Link<SceneObject>) attackTransform,  // the turret or weapon; the hull's first part without any
        (AxisOfRotation, AxisOfRotation::Y) axisOfRotation,  // about which the weapon turns
        (float) offsetAngle,                  // of the weapon at rest
        (bool) followsTarget)                 // like a dog

    Event<> NotifyCombatantInit;
    Event<Vector3> Rotate;  // the weapon's angles in the world, whenever it may have turned

    void Init(Combatant& combatant);
    void SetTarget(Combatant* target) { _target = target; }
    bool isTarget() const { return _target; }

    void StartMove();
    void StopMove() { _isMovingCombatant = false; }
    void UnSubscribe();  // it follows nobody any more

    // By its squad: each tick of the battle, and each frame.
    void OnTick() { _hasAim = false; }
    void OnRotate(Vector3 targetPoint);
    void Follow();  // also when it has halted, until he is at his place
    void CalculateNormalizePoint(Vector3 rotatePoint);
    void SetRotation(Vector3 target);  // at once

    void AttackRotate();  // in each frame
    void AttackRotateTarget(Combatant& target);

    Vector3 vectorNormalize;  // the way to where the squad goes

private:
    Vector3 BesideTarget() const;
    void TurnToAim();
    float AngleTo(Combatant& target) const;
    void TurnWeapon(float angle);
    void RaiseRotate();

    Link<NavigationAgent> _navMeshAgent;
    Link<Squad> _squad;
    Combatant* _combatant = nullptr;
    ArenaLoader* _arenaLoader = nullptr;
    Link<Combatant> _target;
    Rotation _aim;  // of the hull, worked out anew with each tick
    bool _isMovingCombatant = false, _hasAim = false, _isTurning = false;
};

}
