#pragma once
#include "base/values/date_time.h"
#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/squad_attack_controller.h"

namespace Kestrova::Client {

class SquadFeaturesDestroyed;
class SquadMovementController;
class SquadVisualizer;
struct GetRestoreMatchDataArgs;

// The client's picture of a squad that the server leads: its combatants, what cards have changed about it, and how long
// it is stunned. One step of the battle's clock and one of each frame serve the squad with all its combatants.
//
// squad.cpp sets it up, keeps its state and ends it; squad_modifiers.cpp has what cards change.
class Squad : public BaseBehaviour {
public:
    CLASS(Squad, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) combatantsTransform,  // holds them
        (Link<SceneObject>) centerSquad)          // stays in the middle of those alive, and takes the touches

    // Set up by SquadsController, in this order.
    void Init(const DependencyController& dependencies, Ref<SquadSpawnData> squadData);
    void SetWarringGroup(WarringGroup player);
    void CreateCombatants(int priorityObstacle);
    void StartRotationCombatants();  // towards the enemy's base
    void StartDeploy(int waitingTimeTicks);
    void CreatSquadsFromServer();

    // What the server's calls do to it.
    void CombatantFire(Squad* target) { squadAttackController->SetTarget(target); }
    void CombatantShotForce(Squad& target) { squadAttackController->HandleShootingForce(target); }
    void AddStunTime(float stunTime);  // seconds; a shorter one than it has changes nothing
    void CombatantDestroyed();         // the first one alive dies
    void DestroyCombatant(Combatant& combatant);
    void RemoveCombatant(Combatant* combatant);
    void SquadPhantomDestroyed();
    void SquadDestroyed();
    void UpdateFowRadius(float radius);
    void SetVisible(bool flag);
    void SetCombatantInvisibleMaterial();
    void SetCombatantNormalMaterial();
    void ShowSelfSquadEffect(CombatantEffect type, float time, bool withDead, bool onCanvas);
    void ShowShotSquadEffect(CombatantEffect type, float time);
    void OnRestoreBattle(Ref<GetRestoreMatchDataArgs> args);
    void UnSubscribe();  // from now on it only stands there

    // Modifiers are parts of a hundred of what it came with, so several add up.
    void AddArmorModifier(float armor) { squadModifier.armorModifier += armor; }
    void AddDamageModifierPercent(float percent);
    void AddDamageForceModifier(float percent);
    void AddSpeedModifier(float percent);
    void AddSpeedModifier(float percent, Vector2 targetPoint);  // and goes there at the new speed
    void SetAttackSpeedModifier(float percent);
    void AddRadiusAttackModifier(float percent);

    // As it is with them
    float Armor() const { return squadData->armor + squadModifier.armorModifier; }
    float Damage() const { return squadData->damage + squadModifier.damageModifier; }
    float DamageForce() const { return squadData->damageForce + squadModifier.damageForceModifier; }
    float Speed() const { return squadData->speed + squadModifier.speedModifier; }
    float GetRadiusAttack() const { return squadData->attackRadius + squadModifier.radiusAttackModifier; }
    Ref<struct ImprovementSquadData> TypeTable() const;  // what squads of this type can do at each level, or none
    float GetRadiusAttack(int levelCard) const;  // by the table
    int getWaitingTimeSeconds() const;
    bool isStun() const { return stunTimeTick > 0; }
    bool IsBuilding() const;  // which nobody steers

    Vector3 Position() const { return object->WorldPosition(); }
    float CombatantsDirection() const;
    bool HasAliveCombatants() const { return GetMainCombatant(); }
    Combatant* GetMainCombatant() const;  // the first one alive, or none
    // Calls it for each that lives, in their order.
    template <class Call> void ForAlive(Call call) const {
        for (size_t i = 0; i < combatants.size(); ++i)
            if (auto* one = combatants[i].Get(); one && !one->isDead) call(*one);
    }

    // To be read only
    Ref<SquadSpawnData> squadData;
    SquadModifier squadModifier;
    int squadId = 0, level = 0;
    SquadInfo::SquadType squadType = SquadInfo::SquadType::None;
    SquadInfo::UnitType unitType = SquadInfo::UnitType::None;
    WarringGroup warringGroup = WarringGroup::None;
    float sizeRadius = 0, fowRadius = 0;
    bool isVisible = false, isDestroy = false, isPhantomDestroy = false;
    std::vector<Link<Combatant>> combatants;
    Link<Combatant> lastDeadCombatant;
    std::unique_ptr<SquadAttackController> squadAttackController;
    SquadMovementController* squadMovementController = nullptr;
    SquadVisualizer* squadVisualizer = nullptr;
    SquadFeaturesDestroyed* squadFeaturesDestroyed = nullptr;  // set by its creator

    void OnWake() override;
    void OnLateStep() override;  // weapons follow their targets, and badge, range and stars their soldiers
    void OnDisabled() override;

private:
    void OnTick();
    void CreateCombatant(Ref<CombatantSpawnData> data, int priorityObstacle);
    void AddTouches();
    void MoveCenter();
    void EndStun();
    Routine EndWhenAllAreGone();

    const DependencyController* _dependencies = nullptr;
    float stunTimeTick = 0;  // steps of the clock that it is still stunned
    Link<SceneObject> _stunEffect;
    DateTime _nowServerTime;  // of the last step in which it was
    bool _isListening = false;
};

}
