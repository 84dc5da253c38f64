#include "client/arena/battleparts/squad_attack_controller.h"
#include "base/text/lower_case.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/combat.h"
#include "client/ui/game_timer.h"
#include "common/clamped.h"

namespace Kestrova::Client {

std::unique_ptr<SquadAttackController> SquadAttackController::Make(SquadInfo::SquadType squadType) {
    if (NameOf(squadType).find("Tesla") != std::string::npos) return std::make_unique<SquadTeslaTankAttackController>();
    return std::make_unique<SquadAttackController>();
}

void SquadAttackController::Init(const DependencyController& dependencies, Squad& squad, const SquadSpawnData& data) {
    _dependencies = &dependencies;
    _squad = &squad;
    isAttackEnabled = data.isAttackEnabled;
    isHeavy = data.isHeavy;
    attackRadiusMin = data.attackRadiusMin;
    attackRadius = data.attackRadius;
    splashRadius = data.splashRadius;
    powerDownArmor = data.powerDownArmor;
    selfDamagePercent = data.selfDamagePercent;
    ignoreArmor = data.ignoreArmor;
    attackDelay = int(data.attackDelay * 10);
    dependencies.gameTimer->Tick.Add(this, &SquadAttackController::OnTick);
    if (isAttackEnabled) CheckSelfDamagePercent();
}

void SquadAttackController::UnSubscribe() {
    if (auto* timer = _dependencies->gameTimer.Value()) timer->Tick.Remove(this, &SquadAttackController::OnTick);
}

void SquadAttackController::CheckSelfDamagePercent() {
    if (selfDamagePercent <= 0) return;
    ticksSelfDamagePercent = 0;
    isSelfDamageEnabled = true;
}

// A new target begins with a reload, as it does for the server.
void SquadAttackController::SetTarget(Squad* newTarget) {
    if (newTarget && target != newTarget) shootingTimer = Pause() - 1;
    target = newTarget;
    UpdateTarget();
}

void SquadAttackController::UpdateTarget() {
    auto* aim = target && target->HasAliveCombatants() && !_squad->isPhantomDestroy ? target.Get() : nullptr;
    _squad->ForAlive([&](Combatant& one) { one.SetTarget(aim); });
}

Combatant* SquadAttackController::GetTarget() const { return target ? target->GetMainCombatant() : nullptr; }

void SquadAttackController::OnTick() {
    if (!isAttackEnabled) return;
    Shoot();
    if (isSelfDamageEnabled) DamageSelf();
}

int SquadAttackController::Pause() const {
    return std::max(0, Clamped(attackDelay + int64_t(_squad->squadModifier.attackSpeedModifier)));
}

void SquadAttackController::Shoot() {
    if (!target || _squad->isPhantomDestroy || !_squad->HasAliveCombatants()) return;
    if (isHeavy && _squad->squadMovementController->isMoving) return;
    if (!target->HasAliveCombatants()) {
        target = nullptr;
        return;
    }
    if (shootingTimer < 1) {
        TryAttack(*target);
        // Faster than the clock: twice in one step.
        if (target && attackDelay + _squad->squadModifier.attackSpeedModifier < 1) TryAttack(*target);
        shootingTimer = Pause();
    }
    --shootingTimer;
}

void SquadAttackController::TryAttack(Squad& aim) {
    float damage = _squad->Damage();
    if (damage <= 0) return;
    auto isHeard = std::make_shared<bool>(false);
    int index = 0;
    _squad->ForAlive([&](Combatant& one) {
        if (!_squad->isVisible) one.SetVisibleUnderFog();
        Fire(one, index++, aim, damage, isHeard);
    });
}

void SquadAttackController::HandleShootingForce(Squad& aim) {
    auto* first = aim.GetMainCombatant();
    if (!first || !_squad->HasAliveCombatants()) return;
    auto isHeard = std::make_shared<bool>(false);
    int index = 0;
    _squad->ForAlive([&](Combatant& one) {
        if (!one.IsReadyToAttack()) return;
        if (!_squad->isVisible) one.SetVisibleUnderFog();
        one.movement->AttackRotateTarget(*first);
        Fire(one, index++, aim, _squad->DamageForce(), isHeard);
    });
    shootingTimer = Pause() - 1;
}

void SquadAttackController::HandleShootingForce(Vector3 point) {
    _squad->ForAlive([&](Combatant& one) {
        if (one.IsReadyToAttack()) one.Fire(point, nullptr);
    });
}

// The whole squad fires with one sound. The "_" keeps out those of a squad whose name only begins with this one's.
void SquadAttackController::PlayFire(bool& isHeard) {
    if (!_squad->isVisible || std::exchange(isHeard, true)) return;
    _dependencies->audioManager->PlayRandomSound("battle_attack_" + LowerCase(NameOf(_squad->squadType)) + "_", false,
                                                 4, _squad->object);
}

// Damage comes with the bullet: for the first of the target's combatants, or for all that are there now.
void SquadAttackController::Fire(Combatant& shooter, int index, Squad& aim, float damage,
                                 std::shared_ptr<bool> isHeard) {
    float powerDown = ignoreArmor ? aim.Armor() : powerDownArmor;
    auto start = [this, squad = Link(_squad), isHeard] {
        if (squad) PlayFire(*isHeard);
    };
    if (splashRadius < 0.1f)
        return shooter.Fire(index, aim, start, [=, victim = Link(aim.GetMainCombatant())] {
            if (victim) victim->TakeDamage(damage, powerDown);
        });
    shooter.Fire(index, aim, start, [=, victims = Link(&aim)] {
        if (victims) victims->ForAlive([&](Combatant& one) { one.TakeDamage(damage, powerDown); });
    });
}

void SquadAttackController::DamageSelf() {
    if (++ticksSelfDamagePercent < 10) return;
    ticksSelfDamagePercent = 0;
    _squad->ForAlive([&](Combatant& one) { one.TakeDamagePercentsFromMaxHp(selfDamagePercent, false); });
}

void SquadTeslaTankAttackController::Init(const DependencyController& dependencies, Squad& squad,
                                          const SquadSpawnData& data) {
    SquadAttackController::Init(dependencies, squad, data);
    dependencies.battleUser->OnTeslaTankAttack.Add(this, &SquadTeslaTankAttackController::OnTeslaTankAttack);
}

void SquadTeslaTankAttackController::UnSubscribe() {
    SquadAttackController::UnSubscribe();
    _dependencies->battleUser->OnTeslaTankAttack.Remove(this, &SquadTeslaTankAttackController::OnTeslaTankAttack);
}

// The lightning strikes on when the squad that sent it is gone.
void SquadTeslaTankAttackController::OnTeslaTankAttack(Ref<TeslaTankAttackArgs> args) {
    if (args->attackingSquadId != _squad->squadId) return;
    auto& squads = *_dependencies->squadsController;
    std::vector<Squad*> targets;
    float damage = args->startDamage;
    for (int i = 0; i < args->attackedSquadsId.Count(); ++i) {
        auto* hit = squads.GetSquadById(args->attackedSquadsId[i]);
        if (!hit) continue;
        targets.push_back(hit);
        squads.DoAfterDelay(i * args->delayTime, [=, stun = args->stunTime, hit = Link(hit)] {
            if (!hit) return;
            hit->ForAlive([&](Combatant& one) { one.TakeDamage(damage, 0); });
            if (!hit->isDestroy) hit->AddStunTime(stun);
        });
        damage -= args->percentReduction * args->startDamage / 100;
    }
    if (targets.empty() || _squad->Damage() <= 0) return;
    bool isHeard = false;
    _squad->ForAlive([&](Combatant& one) {
        if (!_squad->isVisible) one.SetVisibleUnderFog();
        one.FireLink(targets, [&] { PlayFire(isHeard); });
    });
}

}
