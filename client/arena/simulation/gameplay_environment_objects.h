#pragma once
#include "client/arena/simulation/tick_timer.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;

// Heals the nearest squad of its side, once, if that has wounded.
class AidKitObject {
public:
    AidKitObject(BattleSimulation& battle, WarringGroup side, int id, Vector2 position, int healPercent);

    const WarringGroup playerType;
    const int aidKitId;
    const Vector2 position;
    const int healPercent;

private:
    void OnTick();
    void GetAidKit(TutorialSquad& squad);

    BattleSimulation& battle;
};

// Burns the enemies who stand in it, for a while.
class FlameObject {
public:
    FlameObject(BattleSimulation& battle, WarringGroup side, Vector2 position, int damage, int radius,
                float actionTime);  // seconds

    const WarringGroup playerType;
    const Vector2 position;
    const int damage;
    const int radius;
    float SecondsLeft() const { return float(endTimer.timerValue) / 10; }

private:
    void Burn();
    void EndTimer();

    BattleSimulation& battle;
    TickTimer timerDamage, endTimer;
};

class LandMine {
public:
    LandMine(BattleSimulation& battle, WarringGroup side, int id, Vector2 position, float damage, List<String> targets);

    const WarringGroup playerType;
    const int mineId;
    const Vector2 position;

private:
    void OnTick();

    BattleSimulation& battle;
    const float damage;
    const List<String> targets;
};

}
