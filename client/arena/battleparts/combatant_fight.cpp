#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/squad.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float SpeedAnimationFactor = 0.7f;  // steps fit the ground then

float Combatant::ClipLength(const char* state) const {
    return CanAnimate() && thisAnimator->motions ? thisAnimator->motions->ClipLength(state) : 0;
}

void Combatant::MoveToPoint() {
    isMove = true;
    movement->StartMove();
    CombatantStartMove();
    SetUnitDestination();
}

void Combatant::MoveStop() {
    isMove = false;
    movement->StopMove();
    CombatantStopMove();
    if (CanAnimate()) thisAnimator->SetFlag("attackInMove", false);
}

// Being a little behind his squad, he has still to go when that halts, is stunned or waits. Others may push him, too.
void Combatant::UpdateSteps() {
    constexpr float LeastPace = 1, OnTheGround = 1;  // who drops in has no steps in the air
    auto place = object->WorldPosition();
    bool hasMoved = (place - std::exchange(_lastPlace, place)).Length() > LeastPace * Clock::FrameTime();
    hasSteps = hasMoved && renderer->LocalPosition().y < OnTheGround;
    if (!CanAnimate()) return;
    thisAnimator->SetFlag("moving", hasSteps);
    thisAnimator->SetNumber("speed", hasSteps ? thisSquad->Speed() * SpeedAnimationFactor : 0);
}

void Combatant::SetUnitDestination() {
    if (movement->isTarget() && Has("AttackInMove")) thisAnimator->SetFlag("attackInMove", true);
}

void Combatant::SetTarget(Squad* targetSquad) {
    if (isDead) return;
    auto* target = targetSquad ? targetSquad->GetMainCombatant() : nullptr;
    if (!target) return DropTarget();
    movement->SetTarget(target);
    DetectTarget(*target);
    if (Has("PredAttack")) thisAnimator->SetFlag("attackState", true);
    if (isMove) SetUnitDestination();
    isAngleAttack = true;
}

void Combatant::DropTarget() {
    movement->SetTarget(nullptr);
    LostTarget();
    if (CanAnimate()) {
        thisAnimator->SetFlag("attackInMove", false);
        thisAnimator->SetFlag("attackState", false);
    }
    isAngleAttack = false;
}

void Combatant::LostTarget() { _combatantShot->LostTarget(); }

void Combatant::AttackAnim() {
    if (hasSteps && Has("AttackInMoveNoLoop")) thisAnimator->Play("AttackInMoveNoLoop");
    else if (CanAnimate()) thisAnimator->SetTrigger("attack");
}

void Combatant::Fire(int attackingCombatantIndex, Squad& targetSquad, Action onStartFire, Action onEndFire) {
    if (!IsReadyToAttack()) {
        if (onEndFire) onEndFire();
        return;
    }
    auto* target = targetSquad.GetMainCombatant();
    if (isDead || !target) return;
    AttackAnim();
    StartShot(attackingCombatantIndex, *target, std::move(onStartFire), std::move(onEndFire));
}

void Combatant::StartShot(int, Combatant& target, Action onStartFire, Action onEndFire) {
    _combatantShot->Fire(target, std::move(onEndFire));
    if (onStartFire) onStartFire();
}

void Combatant::Fire(Vector3 targetPosition, Action onStartFire, float timeFly, Action onEndFire) {
    if (isDead) return;
    AttackAnim();
    _combatantShot->Fire(targetPosition, timeFly, std::move(onEndFire));
    if (onStartFire) onStartFire();
}

void Combatant::FireLink(const std::vector<Squad*>& targetSquads, Action onStartFire) {
    if (isDead || targetSquads.empty()) return;
    AttackAnim();
    _combatantShot->FireLink(targetSquads);
    if (onStartFire) onStartFire();
}

CombatantShot* Combatant::GetShotEffectHandler() {
    return _combatantShot->TakesBullitEffects() ? _combatantShot.get() : nullptr;
}

void Combatant::ActivateSpecialAction() {
    if (CanAnimate()) thisAnimator->SetTrigger("special_action");
}

// Never in the middle of a shot or a leap. His motions lead back to what he was doing.
void Combatant::DamageAnim() {
    if (isDead) return;
    texture->ShowDamage();
    if (Has("Damage") && !thisAnimator->StateName().Contains("Attack")) thisAnimator->Play("Damage");
}

}
