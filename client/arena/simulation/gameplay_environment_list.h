#pragma once
#include <vector>
#include "common/data/battle.h"

namespace Kestrova::Client {

class AidKitObject;
class BattleSimulation;
class FlameObject;
class LandMine;

// Things on the field that act by themselves.
class GameplayEnvironmentList {
public:
    explicit GameplayEnvironmentList(BattleSimulation& battle) : battle(battle) {}

    void CreateAidKitObject(WarringGroup side, Vector2 position, int healPercent);
    void RemoveAidKitObject(AidKitObject& kit);
    // damage is what percentReduction leaves of it, every 11 ticks; actionTime is in seconds.
    void CreateFlameObject(
        WarringGroup side, Vector2 position, int damage, int radius, int percentReduction, float actionTime);
    void RemoveFlameObject(FlameObject& flame);
    // Goes off under the first enemy of these unit types.
    void CreateMineObject(WarringGroup side, Vector2 position, float damage, List<String> targets);
    void RemoveMineObject(LandMine& mine);

    std::vector<AidKitObject*> aidKitObjects;
    std::vector<FlameObject*> flameObjects;
    std::vector<LandMine*> mineObjects;

private:
    BattleSimulation& battle;
    int aidKitObjectCounter = 0, mineObjectCounter = 0;
};

}
