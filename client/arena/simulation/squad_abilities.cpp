#include "client/arena/simulation/squad_abilities.h"
#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/match_state.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

// Every so many seconds, for as long as the squad is there.
static void Repeat(BattleSimulation& battle, TutorialSquad& squad, float seconds, std::function<void()> action) {
    auto act = [=, &squad] {
        if (squad.isActive && !squad.isRemoved) action();
    };
    battle.Make<TickTimer>(battle.Tick, act, true).Start(std::max(int(seconds * 10), 1) - 1);
}

static void Heal(BattleSimulation& battle, const TutorialSquad& squad, float radius, float percent) {
    auto healed = battle.squads.GetSquadsInRadius(squad.position, radius, GetEnemyForPlayer(squad.playerType));
    std::erase_if(healed, [](auto* one) {
        return one->squadType == SquadInfo::SquadType::Base ||
               std::ranges::all_of(one->GetAliveCombatants(), &TutorialCombatant::IsMaxHp);
    });
    if (healed.empty()) return;
    for (auto* one : healed) one->HealSquadByHealPercent(percent);
    battle.Tell("HealPercent", New<HealPercentArgs>(IdsOf(healed), percent));
}

// As soon as somebody is near enough, though nobody comes closer to another squad than this.
static void BlowUp(BattleSimulation& battle, TutorialSquad& squad, float radius, float damage) {
    auto enemies = battle.squads.GetAllEnemySquadsByPlayer(squad.playerType);
    std::erase_if(enemies, [&](auto* one) {
        return Distance(one->position, squad.position) > std::max(radius, 2 * (squad.sizeRadius + one->sizeRadius) + 1);
    });
    if (enemies.empty()) return;
    battle.squads.Strike(enemies, damage);
    for (auto* one : squad.GetAliveCombatants()) one->TakeDamagePercent(100);
}

// As it comes, shells fall along the whole lane. Bases withstand them.
static void ShellLane(BattleSimulation& battle, const TutorialSquad& squad, float damage) {
    constexpr int TicksOfFlight = 10;
    constexpr float HalfOfLane = 15;
    battle.After(TicksOfFlight, [=, &battle, side = squad.playerType, lane = squad.position.x] {
        auto squads = battle.squads.GetAllEnemySquadsByPlayer(side);
        std::erase_if(squads, [=](auto* one) {
            return one->squadType == SquadInfo::SquadType::Base || std::abs(one->position.x - lane) > HalfOfLane;
        });
        if (!squads.empty()) battle.squads.Strike(squads, damage);
    });
}

// Whoever is beside it runs faster for a while. That begins a tick later, when the battle scene knows the squad.
static void Charge(BattleSimulation& battle, const TutorialSquad& squad, float radius, float percent, float seconds) {
    using Squads = TutorialSquads::Squads;
    auto update = [=, &battle, &squad, hastened = Squads()](int ticksLeft) mutable {
        Squads beside;
        if (ticksLeft > 0 && !squad.isRemoved)
            beside = battle.squads.GetSquadsInRadius(squad.position, radius, GetEnemyForPlayer(squad.playerType));
        auto before = std::exchange(hastened, beside);
        for (auto* one : Without(beside, before)) one->Hasten(percent);
        for (auto* one : Without(before, beside)) one->Hasten(-percent);
    };
    auto& timer = battle.Make<TickTimer>(battle.Tick, [] {});
    timer.changedCallback = update;
    timer.Start(int(seconds * 10));
}

static int LevelToBring(const TutorialSquad& squad) {
    return std::max(squad.squadDifferences->GetLevelSpawnSquadByIndex(squad.level) - 1, 0);
}

static void Bring(BattleSimulation& battle, const TutorialSquad& squad) {
    auto lane = GetLaneByPointX(squad.position.x, squad.playerType);
    int level = LevelToBring(squad);
    CardActivationInfoWithPos card(squad.squadDifferences->GetSpawnSquadCardType(), lane, squad.position, level);
    battle.cards.PlaySquad(card, squad.playerType, level);
}

// As its player sees it
static Vector2 Behind(const TutorialSquad& squad, float distance) {
    return squad.position - Vector2{0, squad.playerType == WarringGroup::Player ? distance : -distance};
}

// A damaged gun stays where it was hit, and soldiers have jumped off behind their carrier, which blows up.
static void GiveWay(BattleSimulation& battle, const TutorialSquad& squad) {
    constexpr float LengthOfCarrier = 17;
    auto card = squad.squadDifferences->GetSpawnSquadCardType();
    auto place = squad.position;
    if (battle.setup.squadTypes[battle.setup.cardToSquad[card]]->GetUnitType() != squad.unitType) {
        battle.Tell("CombatantDestroy", New<CombatantDestroyArgs>(squad.squadId));
        if (auto behind = Behind(squad, LengthOfCarrier); Ground::IsFree(behind)) place = behind;
    }
    auto& next = battle.squads.AddNeededSquad(
        CardActivationInfoWithPos(card, place, 0), squad.playerType,
        {.cardLevel = LevelToBring(squad), .isSendSquad = false, .isFindNewPos = false, .isSeen = squad.GetVisible()});
    battle.Tell("ReplaceSquadWithNew", New<ReplaceSquadWithNewArgs>(squad.squadId, next.spawnData));
    next.UpdateFowRadius();
    next.OnCreateEnd();
}

// A few on its way, which go off under whoever follows.
static void LayMines(BattleSimulation& battle, TutorialSquad& squad, float damage, float seconds) {
    int left = squad.squadDifferences->GetCountActionsByIndex(squad.level);
    Repeat(battle, squad, seconds, [=, &battle, &squad]() mutable {
        if (left-- > 0)
            battle.environment.CreateMineObject(squad.playerType, squad.position, damage, {"Infantry", "Vehicles"});
    });
}

// Stays behind whoever fights nearest to it, however fast or slow that is.
static void Follow(BattleSimulation& battle, TutorialSquad& squad, float radius) {
    constexpr float HalfLength = 1.75f;  // of a vehicle whose radius is 1
    squad.nonMoved = true;
    Repeat(battle, squad, 0.5f, [=, &battle, &squad, lent = 0.f]() mutable {
        auto way = [&](auto* one) { return Distance(one->position, squad.position); };
        auto fighters = battle.squads.GetAllSquadsByPlayer(squad.playerType);
        std::erase_if(fighters, [](auto* one) { return !one->isActive || one->speed <= 0 || one->damageAttack <= 0; });
        if (fighters.empty() || squad.isLed) return;
        auto* nearest = *std::ranges::min_element(fighters, {}, way);
        float pace = way(nearest) < radius ? nearest->speed : std::max(nearest->speed * 1.2f, squad.speed);
        float faster = 100 * (pace / squad.speed - 1);
        if (faster != lent) squad.Hasten(faster - std::exchange(lent, faster));
        squad.MoveTo(Behind(*nearest, HalfLength * (squad.sizeRadius + nearest->sizeRadius)));
    });
}

static void EarnPoints(BattleSimulation& battle, const TutorialSquad& squad, int count) {
    auto& points = battle.state.GetPlayer(squad.playerType)->mobilizationPoints;
    points = std::min(points + count, battle.setup.arena->mobilizationPointsCap);
    if (squad.playerType != WarringGroup::Player) return;
    battle.Tell("FlyMobilePoints", New<FlyMobilePointsArgs>(squad.position, count));
    battle.playerPoints->OnUpdateMobilePoints();
}

void AddAbilities(BattleSimulation& battle, TutorialSquad& squad) {
    if (!squad.squadDifferences) return;
    auto& special = *squad.squadDifferences;
    squad.spawnData->isInvisible = special.isInvisible;
    int level = squad.level;
    float radius = special.GetRadiusActionByIndex(level), wait = float(special.waitingTime);
    float heal = special.GetHealPercentByIndex(level), damage = special.GetExplosionDamageByIndex(level);
    auto leaveAidKit = [=, &battle, &squad] {
        battle.environment.CreateAidKitObject(squad.playerType, squad.position, int(heal));
    };
    if (squad.squadType == SquadInfo::SquadType::Rangers) squad.onDestroyed = leaveAidKit;
    else if (radius > 0 && heal > 0)
        Repeat(battle, squad, std::max(special.GetActionTimeByIndex(level), 1.f),
               [=, &battle, &squad] { Heal(battle, squad, radius, heal); });
    if (heal > 0 && squad.speed > 0 && squad.damageAttack <= 0) Follow(battle, squad, radius);
    if (radius > 0 && damage > 0)
        Repeat(battle, squad, 0, [=, &battle, &squad] { BlowUp(battle, squad, radius, damage); });
    if (radius <= 0 && damage > 0) LayMines(battle, squad, damage, wait);
    if (float percent = AtLevel(level, special.powerUp); radius > 0 && percent > 0)
        Charge(battle, squad, radius, percent, special.GetActionTimeByIndex(level));
    if (squad.squadType == SquadInfo::SquadType::M20ArmorBreaker)
        ShellLane(battle, squad, squad.damageAttack * special.GetPercentReductionByIndex(level) / 100);
    if (int points = special.GetAdditionalMobilPoints(level); points > 0)
        Repeat(battle, squad, wait, [=, &battle, &squad] { EarnPoints(battle, squad, points); });
    if (special.GetSpawnSquadCardType() == CardInfo::CardType::None) return;
    if (wait > 0) Repeat(battle, squad, wait, [&] { Bring(battle, squad); });
    else squad.onDestroyed = [&] { GiveWay(battle, squad); };
}

}
