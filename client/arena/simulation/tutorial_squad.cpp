#include "client/arena/simulation/tutorial_squad.h"
#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/modifiers.h"

namespace Kestrova::Client {

TutorialSquad::TutorialSquad(BattleSimulation& battle, Ref<SquadSpawnData> spawnData, WarringGroup side,
                             const ImprovementSquadDataEntry& values, const ImprovementSquadData& type)
    : ImprovementSquadDataEntry(values),
      spawnData(spawnData),
      squadId(spawnData->squadId),
      squadType(spawnData->squadType),
      unitType(spawnData->unitType),
      playerType(side),
      level(spawnData->squadLvl),
      squadDifferences(type.squadDifferences),
      damageAttackForce(type.GetDamageAttackForce(level)),
      position(spawnData->squadSpawnPosition),
      waitingTimeTicks(type.GetWaitingTimeSeconds()),  // the first battles are timed for it
      optics(radiusVisibility),
      squadMovementController(battle, *this),
      squadAttackController(battle, *this),
      battle(battle) {
    for (int id = 0; id < type.combatantsCount; ++id) combatants.push_back({this, id, hp, hp});
    SetCombatantsOffsets();
    battle.Tick.Add(this, &TutorialSquad::OnTick);
}

void TutorialSquad::SetCombatantsOffsets() {
    int count = int(combatants.size());
    for (auto& one : combatants) one.offset = TutorialCombatant::PlaceOf(one.id, count) * sizeRadius;
}

void TutorialSquad::OnTick() {
    if (!isRemoved) {
        if (isActive && isSpeedUntold) TellSpeed(0);
        Decide();
        if (HaltsToFire()) StopMovement();
        if (stunTicks > 0) --stunTicks;
        else squadMovementController.OnTick();
        CheckLOS();
    }
    if (++age % 2 == 0) squadAttackController.UpdateTargets();
    squadAttackController.OnTick();  // who falls in this tick still fires at the target that he has
}

void TutorialSquad::MoveTo(Vector2 point, List<Vector2> detourList) {
    constexpr float CloseRange = 25;
    if (speed <= 0 || (squadAttackController.target && radiusAttack <= CloseRange)) return;
    if (!squadMovementController.isMoving) squadAttackController.OnMovingStarted();
    squadMovementController.SetDestination(point, detourList);
}

void TutorialSquad::StopMovement() {
    squadMovementController.Stop();
    squadAttackController.OnMovingFinished();
}

void TutorialSquad::OnCreateEnd() {
    if (squadDifferences && squadDifferences->shotOnCreate) squadAttackController.HandleShootingForce();
}

void TutorialSquad::Wake() {
    isActive = true;
    UpdateFowRadius();
    if (CanFire()) battle.Tell("SetSquadAttackEnabled", New<SetSquadAttackEnabledArgs>(squadId));
}

void TutorialSquad::Stun(float seconds) { stunTicks = std::max(stunTicks, int(seconds * 10)); }

void TutorialSquad::Hasten(float percent) {
    if (speed <= 0) return;
    squadModifier.speedModifier += speed * percent / 100;
    TellSpeed(percent);
}

// Who is on his way goes on at the new speed. Who hasn't come yet is heard of when he sets out, with all that he has
// gained until then.
void TutorialSquad::TellSpeed(float percent) {
    if (!isActive) return void(isSpeedUntold = true);
    if (std::exchange(isSpeedUntold, false)) percent = 100 * squadModifier.speedModifier / speed;
    Map<String, Vector2> squad;
    squad.Add(std::to_string(squadId), squadMovementController.isMoving ? squadMovementController.targetPoint : NoPoint);
    battle.Tell("SpeedModifier", New<SpeedModifierArgs>(squad, percent));
}

float TutorialSquad::GetSpeed() const { return std::max(speed + squadModifier.speedModifier, 0.f); }

std::vector<TutorialCombatant*> TutorialSquad::GetAliveCombatants() {
    std::vector<TutorialCombatant*> alive;
    for (auto& combatant : combatants)
        if (!combatant.isDestroyed) alive.push_back(&combatant);
    return alive;
}

bool TutorialSquad::GetIsDestroyed() const { return std::ranges::all_of(combatants, &TutorialCombatant::isDestroyed); }

void TutorialSquad::TakeDamage(float damage, bool ignoreArmor) {
    float ignored = ignoreArmor ? armor + squadModifier.armorModifier : 0;
    for (auto* combatant : GetAliveCombatants()) combatant->TakeDamage(damage, ignored);
}

void TutorialSquad::DestroyCombatant() {
    bool isLast = GetIsDestroyed();
    if (isLast && squadDifferences && squadDifferences->shotOnDead) squadAttackController.HandleShootingForce();
    if (isLast && onDestroyed) onDestroyed();  // the scene ignores the rest if another squad has taken its place
    battle.Tell("CombatantDestroy", New<CombatantDestroyArgs>(squadId));
    if (!isLast) return;
    battle.Tell("SquadDestroy", New<SquadDestroyArgs>(squadId));
    battle.Tick.Remove(this, &TutorialSquad::OnTick);
    battle.squads.RemoveSquad(*this);
}

void TutorialSquad::HealSquadByHealPercent(float healPercent) {
    int heal = int(hp * healPercent / 100);
    for (auto* combatant : GetAliveCombatants())
        combatant->hp = std::min(combatant->hp + float(heal), combatant->maxHp);
}

}
