#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/squad.h"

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
    if (!CanAnimate()) return;
    thisAnimator->SetFlag("attackInMove", false);
    thisAnimator->SetFlag("moving", false);
    thisAnimator->SetNumber("speed", 0);
}

void Combatant::SetUnitDestination() {
    if (!CanAnimate()) return;
    thisAnimator->SetFlag("moving", true);
    thisAnimator->SetNumber("speed", thisSquad->Speed() * SpeedAnimationFactor);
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
    if (isMove && Has("AttackInMoveNoLoop")) thisAnimator->Play("AttackInMoveNoLoop");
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

void Combatant::DamageAnim() {
    if (isDead) return;
    texture->ShowDamage();
    float length = ClipLength("Damage");
    if (length == 0) return;
    thisAnimator->Play("Damage");
    DoAfterDelay(length, [this] { DamageAnimEnd(); });
}

// Back to what it was doing.
void Combatant::DamageAnimEnd() {
    if (isDead) return;
    bool hasTarget = movement->isTarget();
    bool attacksInMove = isMove && hasTarget && Has("AttackInMove");
    if (isMove) thisAnimator->Play(attacksInMove ? "AttackInMove" : "Move");
    else thisAnimator->Play(hasTarget ? "Attack" : "Static");
    thisAnimator->SetFlag("moving", isMove);
    thisAnimator->SetFlag("attackInMove", attacksInMove);
}

}
