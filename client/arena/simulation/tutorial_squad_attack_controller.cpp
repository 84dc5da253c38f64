#include "client/arena/simulation/tutorial_squad_attack_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/battle_user/combat.h"

namespace Kestrova::Client {

static float PowerDownArmorOf(const TutorialSquad& squad) {
    auto values = squad.squadDifferences ? squad.squadDifferences->powerDownArmor : List<float>();
    return !values.IsNull() && squad.level < values.Count() ? values[squad.level] : 0;
}

TutorialSquadAttackController::TutorialSquadAttackController(BattleSimulation& battle, TutorialSquad& squad)
    : battle(battle), squad(squad), attackDelay(int(squad.attackDelay * 10)), powerDownArmor(PowerDownArmorOf(squad)) {}

void TutorialSquadAttackController::Reload() {
    shootingTimer = attackDelay + int(squad.squadModifier.attackSpeedModifier) - 1;
}

void TutorialSquadAttackController::DropTarget() {
    target = nullptr;
    battle.Tell("TargetLost", New<TargetLostArgs>(squad.squadId));
}

// It stays with its target for as long as it can.
void TutorialSquadAttackController::UpdateTargets() {
    if (squad.isRemoved) {
        target = nullptr;
        return;
    }
    if (target && (!squad.isAttackEnabled || target->GetIsDestroyed())) return DropTarget();
    if (squad.isHeavy && squad.squadMovementController.isMoving) return;
    auto* best = battle.squads.GetNearestEnemySquadsInROF(squad);
    if (best == target) return;
    if (target) {
        if (best && battle.squads.IsTargetInRange(squad, *target)) return;
        DropTarget();
    }
    if (!best) return;
    Reload();
    target = best;
    battle.Tell("CombatantShot", New<CombatantShotArgs>(squad.squadId, target->squadId));
}

void TutorialSquadAttackController::OnTick() {
    if (!squad.isAttackEnabled) return;
    if (target && !target->GetIsDestroyed()) {
        if (shootingTimer < 1) {
            HandleShooting();
            if (squad.squadModifier.attackSpeedModifier + float(attackDelay) < 1) HandleShooting();
            Reload();
        } else --shootingTimer;
    }
    shootingCount = int(squad.GetAliveCombatants().size());
}

void TutorialSquadAttackController::HandleShooting() {
    float damage = squad.GetDamageAttack();
    if (damage <= 0) return;
    if (squad.squadDifferences && squad.squadDifferences->stunAttack)  // lightning, which no shot shows
        battle.Tell("TeslaTankAttack", New<TeslaTankAttackArgs>(
            squad.squadId, List<int>{target->squadId}, damage, 0.f, 0.f, 0.f));
    for (int shot = 0; shot < shootingCount; ++shot)
        if (!Hit(*target, damage)) return;
}

bool TutorialSquadAttackController::Hit(TutorialSquad& enemy, float damage) {
    auto alive = enemy.GetAliveCombatants();
    if (squad.splash < 0.1f && !alive.empty()) alive.resize(1);
    for (auto* combatant : alive) combatant->TakeDamage(damage, powerDownArmor);
    return !alive.empty();
}

void TutorialSquadAttackController::OnMovingStarted() {
    if (!squad.isHeavy) return;
    if (target) DropTarget();
    isSetUp = false;
}

void TutorialSquadAttackController::OnMovingFinished() {
    if (!std::exchange(isSetUp, true)) Reload();
}

void TutorialSquadAttackController::HandleShootingForce() {
    auto* base = battle.squads.GetBase(GetEnemyForPlayer(squad.playerType));
    if (!base) return;
    Hit(*base, squad.GetDamageAttack());
    battle.Tell("CombatantShotForce", New<CombatantShotForceArgs>(squad.squadId, base->squadId));
}

}
