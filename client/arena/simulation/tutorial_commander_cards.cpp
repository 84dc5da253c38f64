#include "client/arena/simulation/tutorial_commander_cards.h"
#include <map>
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/rpc/battle_user/modifiers.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

using Squads = TutorialSquads::Squads;

// Only whole seconds count.
static int Ticks(float seconds) { return int(seconds) * 10; }

template <class T> static T Worth(const CalledCommander& of, List<T> GeneralDifferencesActive::*values) {
    return AtLevel(of.level, of.data->generalDifferencesActive, values);
}

static Squads Targets(const CalledCommander& of, Squads squads) {
    auto active = of.data->generalDifferencesActive;
    std::erase_if(squads, [&](auto* squad) { return !active || !active->target.Contains(squad->type); });
    return squads;
}

// Changes these squads for a while. Those that come later get nothing of it.
static void ForAWhile(const CalledCommander& of, const Squads& squads, float value,
                      std::function<void(const Squads&, float)> add) {
    if (squads.empty()) return;
    float lasts = Worth(of, &GeneralDifferencesActive::actionTime);
    of.battle.After(Ticks(of.data->delayTime), [=] { add(squads, value); });
    of.battle.After(Ticks(lasts + of.data->delayTime), [=] { add(squads, -value); });
}

static void ArmoredFist(const CalledCommander& of) {
    auto squads = Targets(of, of.battle.squads.GetAllSquadsByPlayer(of.side));
    ForAWhile(of, squads, Worth(of, &GeneralDifferencesActive::powerUpArmor), [of](auto& squads, float value) {
        for (auto* squad : squads) squad->squadModifier.armorModifier += value;
        of.battle.Tell("AddArmorModifier", New<AddArmorModifierArgs>(IdsOf(squads), value));
    });
}

static void SupportTactic(const CalledCommander& of) {
    auto squads = of.battle.squads.GetAllSquadsByPlayer(of.side);
    ForAWhile(of, squads, Worth(of, &GeneralDifferencesActive::powerUpAttack), [of](auto& squads, float percent) {
        of.battle.squads.AddDamagePercent(of.type, squads, percent);
    });
}

// His points come faster for a while.
static void CovertOps(const CalledCommander& of) {
    auto player = of.battle.state.GetPlayer(of.side);
    auto tell = [points = of.side == WarringGroup::Player ? of.battle.playerPoints : nullptr] {
        if (points) points->OnUpdateMobilePoints();
    };
    float shorter = 100 / (Worth(of, &GeneralDifferencesActive::powerUpPointsRefill) + 100);
    of.battle.After(Ticks(of.data->delayTime), [=] {
        player->refillPeriodModifier *= shorter;
        tell();
        of.battle.After(Ticks(Worth(of, &GeneralDifferencesActive::actionTime)), [=] {
            player->refillPeriodModifier /= shorter;  // which is exactly what it was
            tell();
        });
    });
}

static void InfantryOperations(const CalledCommander& of) {
    of.battle.After(Ticks(of.data->delayTime), [of] {
        auto* base = of.battle.squads.GetBase(GetEnemyForPlayer(of.side));
        if (!base) return Log::Error("[TutorialCommanderInfantryOperations] Not found squad, enemy Base");
        if (base->GetIsDestroyed()) return;
        float damage = Worth(of, &GeneralDifferencesActive::damageAttackZone);
        base->TakeDamage(damage);
        of.battle.Tell("InfantryOperations", New<InfantryOperationsArgs>(List{base->squadId}, damage));
    });
}

static void MassDamageTheory(const CalledCommander& of) {
    of.battle.After(Ticks(of.data->delayTime), [of] {
        auto squads = Targets(of, of.battle.squads.GetAllSquadsByPlayer(GetEnemyForPlayer(of.side)));
        if (squads.empty()) return;
        float percent = Worth(of, &GeneralDifferencesActive::damageAttackZone);
        for (auto* squad : squads)
            for (auto* combatant : squad->GetAliveCombatants()) combatant->TakeDamage(percent * combatant->maxHp / 100);
        of.battle.Tell("MassDamage", New<MassDamageArgs>(IdsOf(squads), percent));
    });
}

static void Heal(const CalledCommander& of, const Squads& squads) {
    float percent = Worth(of, &GeneralDifferencesActive::heal);
    for (auto* squad : squads)
        for (auto* combatant : squad->GetAliveCombatants())
            combatant->hp = std::min(combatant->hp + squad->hp * percent / 100, combatant->maxHp);
    of.battle.Tell("HealPercent", New<HealPercentArgs>(IdsOf(squads), percent));
}

static void UnstoppableAttack(const CalledCommander& of) {
    int delay = Ticks(of.data->delayTime), lasts = Ticks(Worth(of, &GeneralDifferencesActive::actionTime));
    auto all = [of] { return of.battle.squads.GetAllSquadsByPlayer(of.side); };
    if (!of.battle.rules->UnstoppableAttackLasts()) return of.battle.After(delay, [=] { Heal(of, all()); });
    for (int tick = 0; tick < lasts; tick += 10) of.battle.After(delay + tick, [=] { Heal(of, Targets(of, all())); });
    CovertOps(of);
}

bool CallCommander(const CalledCommander& commander) {
    using enum CardInfo::CardType;
    static const std::map<CardInfo::CardType, void (*)(const CalledCommander&)> abilities = {
        {CommanderInfantryOperations, InfantryOperations}, {CommanderCovertOps, CovertOps},
        {CommanderSupportTactic, SupportTactic}, {CommanderMassDamageTheory, MassDamageTheory},
        {CommanderArmoredFist, ArmoredFist}, {CommanderUnstoppableAttack, UnstoppableAttack}};
    auto ability = abilities.find(commander.type);
    if (ability == abilities.end() || !commander.data) return false;
    ability->second(commander);
    return true;
}

void SendDamage(const CalledCommander& of, const Squads& squads) {
    of.battle.squads.TellDamage(squads, Worth(of, &GeneralDifferencesActive::damageAttackZone));
}

}
