#pragma once
#include <optional>
#include "client/arena/simulation/tutorial_combatant.h"
#include "client/arena/simulation/tutorial_squad_attack_controller.h"
#include "client/arena/simulation/tutorial_squad_movement_controller.h"
#include "common/data/squad_improvement.h"

namespace Kestrova::Client {

// A squad of a simulated battle. It has its own copy of its type's values at its level: speed, armor, radiusAttack; hp
// is what each combatant has at most. When nobody orders it around, it looks for flags, and then for the enemy's base.
class TutorialSquad : public ImprovementSquadDataEntry {
public:
    TutorialSquad(BattleSimulation& battle, Ref<SquadSpawnData> spawnData, WarringGroup side,
                  const ImprovementSquadDataEntry& values, const ImprovementSquadData& squadType);
    TutorialSquad(const TutorialSquad&) = delete;

    const Ref<SquadSpawnData> spawnData;  // as the battle scene gets it
    const int squadId;
    const SquadInfo::SquadType squadType;
    const SquadInfo::UnitType unitType;
    const WarringGroup playerType;
    const int level;
    const Ref<SquadDifferences> squadDifferences;  // or none
    const float damageAttackForce;

    Vector2 position;
    std::vector<TutorialCombatant> combatants;  // also those who have fallen
    bool isActive = true;                       // else it neither acts nor sees, and nobody fires at it
    int smokes = 0;  // areas around it in which nobody can fire; they may overlap
    bool nonMoved = false;  // stays where it is until the player moves it
    bool isLed = false;     // by its player, so it goes on, whoever stands in its way
    bool isRemoved = false;  // its last combatant has fallen
    int waitingTimeTicks;
    float optics;  // how far it sees
    SquadModifier squadModifier;
    std::function<void()> onDestroyed;  // if it leaves something behind, before the battle scene hears of its end
    TutorialSquadMovementController squadMovementController;
    TutorialSquadAttackController squadAttackController;

    // Orders. Who fights at close range doesn't listen to MoveTo.
    void MoveTo(Vector2 point, List<Vector2> detourList = nullptr);
    void MoveToBase();  // the enemy's
    bool DefendBase();  // against whoever stands there; false if nobody does, and always in the first battles
    void StopMovement();
    void ResetTickAction(int later = 0) { tickCounter = -later; }  // its next own decision is two seconds away
    void OnCreateEnd();                          // by whoever made it, after its first order
    void Wake();                                 // one that came without being active

    void Stun(float seconds);    // it stands still, but fires on
    void Hasten(float percent);  // a negative one takes it back
    void TellSpeed(float percent);
    float GetSpeed() const;
    bool Flies() const { return unitType == SquadInfo::UnitType::FlyingBuilding; }
    float RoomBeside(const TutorialSquad& other) const { return 1.8f * (sizeRadius + other.sizeRadius); }
    bool StandsInAnother() const;  // of its side, which has halted
    bool CanFire() const { return isActive && !smokes; }
    float GetDamageAttack() const { return damageAttack + squadModifier.damageModifier; }
    float GetDamageAttackForce() const { return damageAttackForce + squadModifier.damageForceModifier; }

    std::vector<TutorialCombatant*> GetAliveCombatants();
    bool GetIsDestroyed() const;    // nobody is left
    bool CanHit(const TutorialSquad& other) const { return !target.IsNull() && target.Contains(other.type); }
    void TakeDamage(float damage, bool ignoreArmor = false);  // each of them
    void DestroyCombatant();        // one of them has fallen
    void HealSquadByHealPercent(float healPercent);

    // Whether its opponent sees it. Flares override that; both tell whether anything has changed.
    bool GetVisible() const { return overrideVisible.value_or(isVisible); }
    bool OverrideVisibleEnable(bool flag);
    void OverrideVisibleDisable() { overrideVisible.reset(); }
    void UpdateFowRadius();  // tells how far it sees, unless it is the enemy's

private:
    void OnTick();
    void CheckLOS();
    void Decide();
    bool HaltsToFire() const;
    bool ActionLeaveFlagIfCapturing();
    bool ActionFlagCapture();
    bool IsHeldFromAbove(Vector2 flag) const;
    bool ActionToAreaFlag();
    void SetCombatantsOffsets();

    BattleSimulation& battle;
    bool isVisible = spawnData->isVisible;
    std::optional<bool> overrideVisible;
    int age = 0;          // ticks
    int tickCounter = 0;  // since its last own decision
    int stunTicks = 0;    // left
    bool isSpeedUntold = false;  // since it hasn't come yet
};

}
