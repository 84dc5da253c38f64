#pragma once
#include <vector>
#include "common/data/squad.h"

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;
struct TutorialCombatant;

// The weapon that all of a squad carry. Its ranges are the squad's own.
struct TutorialWeaponState {
    int shootingTimer = 5;  // ticks until the next volley
    TutorialSquad* target = nullptr;
    bool isSetUp = false;   // a heavy weapon needs that after it has moved
    int attackDelay = 0;    // ticks
    float powerDownArmor = 0;  // armour that doesn't help against it
    std::vector<SquadInfo::UnitType> targetAttackTypes;
};

// Finds a squad's targets and fires at them.
class TutorialSquadAttackController {
public:
    TutorialSquadAttackController(BattleSimulation& battle, TutorialSquad& squad);

    void UpdateTargets();  // every other tick
    void OnTick();
    void OnMovingStarted();
    void OnMovingFinished();
    void HandleShootingForce();  // a volley at the enemy's base, from wherever the squad is

    TutorialWeaponState weaponState;

private:
    void Reload();
    void DropTarget();
    void HandleShooting();
    bool HitFirstOrAll(TutorialSquad& target, float damage);  // false if nobody is left

    BattleSimulation& battle;
    TutorialSquad& squad;
    int shootingCount = 0;  // those who fire: all who lived at the end of the last tick
};

}
