#include "client/arena/simulation/gameplay_environment_objects.h"
#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/rpc/battle_user/arena_objects.h"
#include "client/rpc/battle_user/combat.h"

namespace Kestrova::Client {

AidKitObject::AidKitObject(BattleSimulation& battle, WarringGroup side, int id, Vector2 position, int healPercent)
    : playerType(side), aidKitId(id), position(position), healPercent(healPercent), battle(battle) {
    battle.Tick.Add(this, &AidKitObject::OnTick);
}

// Whoever is nearest, even if somebody farther off needs it more. Several may be equally near. No base takes any.
void AidKitObject::OnTick() {
    constexpr float Radius = 30;
    float least = Radius;
    auto squads = battle.squads.GetAllSquadsByPlayer(playerType);
    std::erase(squads, battle.squads.GetBase(playerType));
    for (auto* squad : squads) least = std::min(least, Distance(squad->position, position));
    for (auto* squad : squads) {
        auto alive = squad->GetAliveCombatants();
        if (Distance(squad->position, position) == least && !std::ranges::all_of(alive, &TutorialCombatant::IsMaxHp))
            return GetAidKit(*squad);
    }
}

void AidKitObject::GetAidKit(TutorialSquad& squad) {
    squad.HealSquadByHealPercent(healPercent);
    battle.Tell("HealByAidKit", New<HealByAidKitArgs>(aidKitId, squad.squadId, healPercent));
    battle.environment.RemoveAidKitObject(*this);
    battle.Tick.Remove(this, &AidKitObject::OnTick);
}

FlameObject::FlameObject(
    BattleSimulation& battle, WarringGroup side, Vector2 position, int damage, int radius, float actionTime)
    : playerType(side), position(position), damage(damage), radius(radius), battle(battle),
      timerDamage(battle.Tick, [this] { Burn(); }, true), endTimer(battle.Tick, [this] { EndTimer(); }) {
    timerDamage.Start(10);
    endTimer.Start(int(actionTime * 10));
}

void FlameObject::Burn() {
    auto squads = battle.squads.GetAllEnemySquadsByPlayer(playerType);
    std::erase_if(squads, [this](auto* squad) { return Distance(squad->position, position) >= float(radius); });
    if (!squads.empty()) battle.squads.Burn(squads, float(damage));
}

void FlameObject::EndTimer() {
    timerDamage.Stop();
    battle.environment.RemoveFlameObject(*this);
}

LandMine::LandMine(BattleSimulation& battle, WarringGroup side, int id, Vector2 position, float damage,
                   List<String> targets)
    : playerType(side), mineId(id), position(position), battle(battle), damage(damage), targets(targets) {
    battle.Tick.Add(this, &LandMine::OnTick);
}

// A mine roller sets it off from afar. It is made for that, and nobody else is harmed.
void LandMine::OnTick() {
    auto squads = battle.squads.GetAllEnemySquadsByPlayer(playerType);
    auto roller = std::ranges::find_if(squads, [this](auto* squad) {
        return squad->squadType == SquadInfo::SquadType::ShieldTrawl &&
               Distance(squad->position, position) <= squad->squadDifferences->GetRadiusActionByIndex(squad->level);
    });
    float damage = this->damage;
    if (roller != squads.end()) {
        squads = {*roller};
        damage *= 1 - squads[0]->squadDifferences->GetPercentReductionByIndex(squads[0]->level) / 100;
    } else std::erase_if(squads, [this](auto* squad) {
        return !targets.Contains(squad->type) || Distance(squad->position, position) > squad->sizeRadius + 2;
    });
    if (squads.empty()) return;
    if (playerType == WarringGroup::Enemy) battle.Tell("MineObjectCreate", New<MineObjectCreateArgs>(position, mineId));
    battle.Tell("DamageByMine", New<DamageByMineArgs>(mineId, IdsOf(squads), damage));
    battle.squads.Strike(squads, damage);
    battle.environment.RemoveMineObject(*this);
    battle.Tick.Remove(this, &LandMine::OnTick);
}

}
