#include "client/arena/simulation/tutorial_squad_attack_controller.h"
#include <limits>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/modifiers.h"

namespace Kestrova::Client {

TutorialSquadAttackController::TutorialSquadAttackController(BattleSimulation& battle, TutorialSquad& squad)
    : battle(battle), squad(squad), attackDelay(int(squad.attackDelay * 10)),
      powerDownArmor(squad.spawnData->ignoreArmor ? std::numeric_limits<float>::max()
                                                  : squad.spawnData->powerDownArmor) {}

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
    if (target && (!squad.CanFire() || target->GetIsDestroyed())) return DropTarget();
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
    if (!squad.CanFire()) return;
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
    if (std::exchange(squad.spawnData->isInvisible, false))
        battle.Tell("SetInvisible", New<SetInvisibleArgs>(squad.squadId, false));
    if (FieldOf(squad.squadDifferences, &SquadDifferences::stunAttack)) return StrikeWithLightning(damage);
    for (int shot = 0; shot < shootingCount; ++shot)
        if (!Hit(*target, damage)) return;
}

// It goes on from the target to whoever else is in reach, weaker each time.
void TutorialSquadAttackController::StrikeWithLightning(float damage) {
    auto& special = *squad.squadDifferences;
    auto others = battle.squads.GetEnemySquadsInROF(squad);
    std::erase(others, target);
    TutorialSquads::Squads struck = {target};
    for (auto* other : others)
        if (int(struck.size()) < special.GetCountActionsByIndex(squad.level)) struck.push_back(other);
    float reduction = special.GetPercentReductionByIndex(squad.level);
    float stun = special.GetActionTimeByIndex(squad.level), delay = special.GetDelayBetweenDamage(squad.level);
    battle.Tell("TeslaTankAttack", New<TeslaTankAttackArgs>(
        squad.squadId, IdsOf(struck), damage, reduction, stun, delay));
    for (int i = 0; auto* one : struck) {
        auto hit = [=, left = damage * (1 - float(i) * reduction / 100)] {
            one->TakeDamage(left);
            one->Stun(stun);
        };
        if (i == 0) hit();
        else battle.After(int(float(i) * delay * 10) - 1, hit);
        ++i;
    }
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
