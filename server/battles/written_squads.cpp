#include "server/battles/written_battle.h"
#include "client/arena/simulation/ground.h"
#include "client/rpc/battle_user/combat.h"

// What the squads of a written battle do by themselves.

namespace Server {

using SquadType = SquadInfo::SquadType;

static bool IsAlive(const CombatantSpawnData& combatant) { return combatant.currentHp > 0; }

static int Pause(const SquadSpawnData& squad) { return int(squad.attackDelay / WrittenBattle::TickLength) - 1; }

// The nearest that it can reach, until that is gone. A new target begins with a reload, as it does for the client.
void WrittenBattle::Aim(Squad& squad) {
    auto& target = squad.info->targetInBattle;
    Squad* nearest = nullptr;
    float least = squad->attackRadius;
    for (auto& other : squads) {
        if (other.info->player == squad.info->player || squad->damage <= 0) continue;
        float distance = Distance(squad->squadSpawnPosition, other->squadSpawnPosition) - other->sizeRadius;
        if (distance > squad->attackRadius) continue;
        if (other->squadId == target) return;
        if (distance < least) nearest = &other, least = distance;
    }
    if (nearest) {
        target = nearest->info->squadData->squadId;
        squad.reload = Pause(*squad.info->squadData);
        Tell("CombatantShot", New<CombatantShotArgs>(squad->squadId, target));
    } else if (target >= 0) {
        target = -1;
        Tell("TargetLost", New<TargetLostArgs>(squad->squadId));
    }
}

// Heavy weapons stop to fire, others come closer first.
void WrittenBattle::March(Squad& squad) {
    auto& at = squad->squadSpawnPosition;
    auto* target = Find(squad.info->targetInBattle);
    float reach = squad->isHeavy ? 1 : squad.isImmortal ? 0 : 0.6f;
    bool stands = squad.way.empty() || squad->speed <= 0 ||
                  (target && Distance(at, (*target)->squadSpawnPosition) <= squad->attackRadius * reach);
    if (stands) {
        if (std::exchange(squad.isMoving, false)) Tell("MoveStop", New<MoveStopArgs>(squad->squadId, at));
        squad.info->targetPoint = NoPoint;
        return;
    }
    auto goal = squad.way[0];
    if (!std::exchange(squad.isMoving, true)) Tell("MoveToPoint", New<MoveToPointArgs>(squad->squadId, goal));
    squad.info->targetPoint = goal;
    float left = Distance(at, goal), step = squad->speed * TickLength;
    if (left > step) {
        at = at + (goal - at) * (step / left);
        return;
    }
    at = goal;
    squad.way.erase(squad.way.begin());
    if (!squad.way.empty()) squad.isMoving = false;  // the next point needs its own order
}

// In the rhythm of the client, which shows each volley by itself.
void WrittenBattle::Fire(Squad& squad) {
    auto* target = Find(squad.info->targetInBattle);
    if (!target || (squad->isHeavy && squad.isMoving)) return;
    if (squad.reload-- > 0) return;
    squad.reload = Pause(*squad.info->squadData);
    bool isTesla = NameOf(squad->squadType).starts_with("Tesla");
    if (isTesla)
        Tell("TeslaTankAttack", New<TeslaTankAttackArgs>(
            squad->squadId, List<int>{squad.info->targetInBattle}, squad->damage, 20.f, 0.5f, 0.2f));
    for (auto& shooter : squad->squadCombatants)
        if (IsAlive(*shooter)) Hit(*target, *squad.info->squadData);
    if ((*target)->squadType == SquadType::Base)
        Tell("UpdateHpBase", New<UpdateHpBaseArgs>((*target)->squadId, (*target)->squadCombatants[0]->currentHp));
}

void WrittenBattle::Hit(Squad& squad, const SquadSpawnData& by) {
    float armor = by.ignoreArmor ? 0 : std::max(squad->armor - by.powerDownArmor, 0.f);
    for (auto& combatant : squad->squadCombatants) {
        if (!IsAlive(*combatant)) continue;
        combatant->currentHp -= std::max(by.damage - armor, 0.f);
        if (squad.isImmortal || squad->squadType == SquadType::Base)
            combatant->currentHp = std::max(combatant->currentHp, combatant->maxHp / 10);
        if (by.splashRadius < 0.1f) break;
    }
}

void WrittenBattle::BuryTheDead() {
    std::vector<int> gone;
    for (auto& squad : squads) {
        auto& combatants = squad->squadCombatants;
        for (int dead = combatants.RemoveAll([](auto& one) { return !IsAlive(*one); }); dead > 0; --dead)
            Tell("CombatantDestroy", New<CombatantDestroyArgs>(squad->squadId));
        if (combatants.IsEmpty()) gone.push_back(squad->squadId);
    }
    for (int id : gone) {
        Tell("SquadDestroy", New<SquadDestroyArgs>(id));
        Remove(id);
    }
}

}
