#pragma once

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;

// Finds a squad's targets and fires at them. A heavy weapon can't do either on the move.
class TutorialSquadAttackController {
public:
    TutorialSquadAttackController(BattleSimulation& battle, TutorialSquad& squad);

    TutorialSquad* target = nullptr;

    void UpdateTargets();  // every other tick
    void OnTick();
    void OnMovingStarted();
    void OnMovingFinished();
    void HandleShootingForce();  // a volley at the enemy's base, from wherever the squad is

private:
    void Reload();
    void DropTarget();
    void HandleShooting();
    void StrikeWithLightning(float damage);
    bool Hit(TutorialSquad& squad, float damage);  // one combatant, or all by a splash; false if nobody is left

    BattleSimulation& battle;
    TutorialSquad& squad;
    const int attackDelay;       // ticks
    const float powerDownArmor;  // armour that doesn't help against it
    int shootingTimer = 5;  // ticks until the next volley
    int shootingCount = 0;  // those who fire: all who lived at the end of the last tick
    bool isSetUp = false;   // of a heavy weapon, which needs that after it has moved
};

}
