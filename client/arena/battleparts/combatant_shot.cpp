#include "client/arena/battleparts/combatant_shot.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/battle_tools.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/flight_arc.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "engine/motion/moves.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

Vector3 CombatantShot::At(SlotType slot) const { return BattleTools::GetShotPosition(*_combatant, slot); }

void CombatantShot::SpawnEffects(const List<PfxType>& types, Vector3 position) {
    auto angles = _combatant->movement->attackTransform->WorldRotation() * Rotation::FromAngles(Ahead);
    for (auto type : types)
        if (auto* effect = _particlesController->SpawnFx(type, position)) effect->SetWorldRotation(angles);
}

PfxType CombatantShot::GetHitType(const Combatant& target) const {
    if (data->hit != PfxType::Empty) return data->hit;
    auto isInfantry = [](const Combatant& one) { return one.unitType == SquadInfo::UnitType::Infantry; };
    if (isInfantry(*_combatant) && !data->isHeavy)
        return isInfantry(target) ? PfxType::InfantryHitInfantry : PfxType::InfantryHitVehicle;
    return isInfantry(target) ? PfxType::VehicleHitInfantry : PfxType::VehicleHitVehicle;
}

// Whatever flies, it is one shot.
void CombatantShot::Fire(Combatant& target, Action onEndFire) {
    for (auto muzzle : data->muzzles)
        Launch(muzzle, BattleTools::GetHitPosition(target), data->time, GetHitType(target),
               std::exchange(onEndFire, nullptr));
    if (data->extra != PfxType::Empty) SpawnEffects({data->extra}, At(SlotType::ShotAddingEffect_1));
}

// The bullet outlives who fired it, and lands where the target stood.
void CombatantShot::Launch(SlotType muzzle, Vector3 target, float time, PfxType hit, Action onComplete) {
    auto start = At(muzzle);
    auto* bullet = _particlesController->SpawnFx(data->bullet, start);
    if (!bullet) return;
    SpawnEffects(data->startFires, start);
    auto* trail = _particlesController->SpawnFx(data->trail, BattleTools::GetBullitTrailParent(bullet));
    _bullitObject = bullet;
    if (data->lookToPoints) bullet->SetWorldRotation(Rotation::LookAlong(target - start));
    auto arrive = [=, this, shooter = Link(_combatant), particles = Link(_particlesController),
                   onComplete = std::move(onComplete)] {
        if (shooter && _bullitObject == bullet) _bullitObject = nullptr;
        if (particles) particles->SpawnFx(hit, target);
        FadeBack(trail);
        FadeBack(bullet);
        if (onComplete) onComplete();
    };
    if (data->arc == 0) Move(bullet, target, time, {.onComplete = std::move(arrive)});
    else FlightArc(data->segments).Fly(bullet, target, start.y + data->arc, time, std::move(arrive),
                                       {.lookToPoints = data->lookToPoints});
    if (_onStartShot) _onStartShot();
}

void CombatantShot::StartBurning(Combatant& target) {
    target.visualizer->AddSelfEffect(CombatantEffect::Burning, 5, false);
}

void CombatantShot::AddBullitEffect(CombatantEffect type, float time) {
    bool isFlying = bool(_bullitObject);
    if (isFlying) {
        if (type == CombatantEffect::InfantryOperationsShot)
            _bullitEffect = _particlesController->SpawnFx(data->operationsEffect, _bullitObject);
        _onStartShot = nullptr;
    } else _onStartShot = [=, this] { AddBullitEffect(type, time); };
    _combatant->DoAfterDelay(time, [this, isFlying] {
        if (!isFlying) _onStartShot = nullptr;
        DeleteBulletEffect();
    });
}

void CombatantShot::DeleteBulletEffect() { ObjectPool::GiveBack(std::exchange(_bullitEffect, {})); }

}
