#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

using Squads = TutorialSquads::Squads;

// The area

TutorialTacticalLOSCheckerBase::TutorialTacticalLOSCheckerBase(
    BattleSimulation& battle, Vector2 center, float radius, float lifeTime, WarringGroup side,
    TutorialTacticalCard& card)
    : battle(battle), center(center), radius(radius), lifeTime(lifeTime), side(side), card(card) {
    battle.Tick.Add(this, &TutorialTacticalLOSCheckerBase::OnTick);
}

void TutorialTacticalLOSCheckerBase::StartLifetime() {
    battle.After(int(lifeTime * 10), [this] { EndTimer(); });
}

void TutorialTacticalLOSCheckerBase::OnTick() {
    auto squads = battle.squads.GetAllSquadsByPlayer(side);
    std::erase_if(squads, [this](auto* squad) { return Distance(squad->position, center) > radius; });
    auto before = std::exchange(squadsInRange, squads);
    if (auto entered = Without(squads, before); !entered.empty()) card.OnSquadEnter(entered);
    if (auto left = Without(before, squads); !left.empty()) card.OnSquadLeave(left);
}

void TutorialTacticalLOSCheckerBase::EndTimer() {
    battle.Tick.Remove(this, &TutorialTacticalLOSCheckerBase::OnTick);
    card.OnTimerEnd(squadsInRange);
}

// What it does. Only whole seconds of the delay count.

static int DelayTicks(const PlayedTacticalCard& played) { return int(played.data->delayTime) * 10; }

TutorialTacticalAreaCard::TutorialTacticalAreaCard(const PlayedTacticalCard& played, Vector2 place, WarringGroup side)
    : TutorialTacticalCard(played),
      area(battle, place, played.data->radiusAction, played.data->GetActionTime(played.level), side, *this) {
    battle.After(DelayTicks(played), [this] { area.StartLifetime(); });
    if (played.side == WarringGroup::Player || battle.rules->AreasOfTheEnemyAreSeen()) PlayTacticalCard({place});
}

void TutorialTacticalCharge::PowerUp(const Squads& squads, float percent) {
    for (auto* squad : squads) squad->Hasten(percent);
}

void TutorialTacticalBlizkrig::PowerUp(const Squads& squads, float percent) {
    auto vehicles = squads;
    std::erase_if(vehicles, [this](auto* squad) { return !played.data->target.Contains(squad->type); });
    TutorialTacticalCharge::PowerUp(vehicles, percent);
    battle.squads.AddDamagePercent(played.type, vehicles, percent);
}

TutorialTacticalSmokes::TutorialTacticalSmokes(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalAreaCard(
          played, place, played.battle.rules->AreasMixUpSides() ? played.side : GetEnemyForPlayer(played.side)) {}

void TutorialTacticalSmokes::Cover(const Squads& squads, int more) {
    auto changed = squads;
    std::erase_if(changed, [=](auto* squad) {
        bool couldFire = squad->CanFire();
        squad->smokes += more;
        return squad->CanFire() == couldFire;
    });
    if (changed.empty()) return;
    battle.Tell("SetIsAttackEnabledOnSquads", New<SetIsAttackEnabledOnSquadsArgs>(IdsOf(changed), more < 0));
}

TutorialTacticalAirSupport::TutorialTacticalAirSupport(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalCard(played), place(place), healTimer(battle.Tick, [this] { Heal(); }, true),
      effectTicks(int(played.data->GetActionTime(played.level))) {
    battle.After(DelayTicks(played), [this] {
        healTimer.Start(10);
        Heal();
    });
    if (played.side == WarringGroup::Player) PlayTacticalCard({place});
}

void TutorialTacticalAirSupport::Heal() {
    auto enemy = GetEnemyForPlayer(played.side);
    bool healsEnemy = battle.rules->AreasMixUpSides() && played.data->warringGroup != WarringGroup::Enemy;
    auto squads = battle.squads.GetSquadsInRadius(place, played.data->radiusAction, healsEnemy ? played.side : enemy);
    float percent = played.data->GetHeal(played.level);
    for (auto* squad : squads) squad->HealSquadByHealPercent(percent);
    battle.Tell("HealPercent", New<HealPercentArgs>(IdsOf(squads), percent));
    if (--effectTicks < 1) healTimer.Stop();
}

}
