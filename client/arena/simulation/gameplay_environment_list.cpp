#include "client/arena/simulation/gameplay_environment_list.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/gameplay_environment_objects.h"
#include "client/rpc/battle_user/arena_objects.h"

namespace Kestrova::Client {

void GameplayEnvironmentList::CreateAidKitObject(WarringGroup side, Vector2 position, int healPercent) {
    int id = aidKitObjectCounter++;
    aidKitObjects.push_back(&battle.Make<AidKitObject>(battle, side, id, position, healPercent));
    if (side == WarringGroup::Player) battle.Tell("AidKitCreate", New<AidKitCreateArgs>(position, id));
}

void GameplayEnvironmentList::CreateFlameObject(
    WarringGroup side, Vector2 position, int damage, int radius, int percentReduction, float actionTime) {
    flameObjects.push_back(
        &battle.Make<FlameObject>(battle, side, position, damage * percentReduction / 100, radius, actionTime));
    battle.Tell("FlameObjectCreate", New<FlameObjectCreateArgs>(position, actionTime, float(radius)));
}

// The enemy's are seen when they go off.
void GameplayEnvironmentList::CreateMineObject(
    WarringGroup side, Vector2 position, float damage, List<String> targets) {
    int id = mineObjectCounter++;
    mineObjects.push_back(&battle.Make<LandMine>(battle, side, id, position, damage, targets));
    if (side == WarringGroup::Player) battle.Tell("MineObjectCreate", New<MineObjectCreateArgs>(position, id));
}

void GameplayEnvironmentList::RemoveAidKitObject(AidKitObject& kit) { std::erase(aidKitObjects, &kit); }
void GameplayEnvironmentList::RemoveFlameObject(FlameObject& flame) { std::erase(flameObjects, &flame); }
void GameplayEnvironmentList::RemoveMineObject(LandMine& mine) { std::erase(mineObjects, &mine); }

}
