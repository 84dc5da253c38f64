#include "client/arena/simulation/match_rules.h"
#include <cmath>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/squad_abilities.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/common/improvements/general_modification.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using Lane = BattleInfo::Lane;
using UnitType = SquadInfo::UnitType;

std::unique_ptr<const MatchRules> MatchRules::Of(BattleSimulation& battle) {
    if (battle.setup.step) return std::make_unique<LessonRules>(battle);
    return std::make_unique<MatchRules>(battle);
}

bool LessonRules::IsVeryFirst() const { return battle.setup.step == -1; }

// A commander makes the squads of his deck stronger.
void MatchRules::Adjust(ImprovementSquadDataEntry& squad, CardType card, WarringGroup side) const {
    auto player = battle.state.GetPlayer(side);
    auto commander = player ? battle.setup.commanders.Get(player->commanderCard) : nullptr;
    if (!commander || card == CardType::DeployBase) return;
    auto target = commander->GetTargetPassive();
    bool isAll = target == GeneralInfo::TargetType::All || target == GeneralInfo::TargetType::Deploy;
    if (!isAll && NameOf(target) != "Deploy" + squad.type) return;
    squad.hp *= 1 + commander->GetPowerUpHp() / 100;
    squad.radiusAttack += commander->GetPowerUpRadiusAttack();
    squad.speed += commander->GetPowerUpSpeed();
}

// A newcomer is to win, and soon.
void LessonRules::Adjust(ImprovementSquadDataEntry& squad, CardType card, WarringGroup side) const {
    bool isDirect = battle.setup.isTutorialDirectControl, isBase = card == CardType::DeployBase;
    if (IsVeryFirst()) squad.speed *= 1.4f;
    if (side == WarringGroup::Enemy) {
        if (isBase) squad.hp = isDirect ? 162 : battle.setup.step == 0 ? 2800 : 2000;
        return;
    }
    if (IsVeryFirst() && card == CardType::DeployRookie) squad.hp *= 3, squad.damageAttack *= 2;
    if (isDirect && card == CardType::DeployDivisionGun) squad.speed = 5;
    if (isBase) squad.radiusVisibility = 350;
    if (isBase && isDirect) squad.hp = 250;
}

void MatchRules::GiveAbilities(TutorialSquad& squad) const { AddAbilities(battle, squad); }

// Where the outer lanes begin, a building would reach nobody. So it stands before a corner of the base.
Vector2 MatchRules::PlaceOnLane(Lane lane, WarringGroup side, UnitType type) const {
    auto start = battle.spawnPoints.GetSpawnPointVector(lane, side);
    if (type != UnitType::Building || lane == Lane::Center) return start;
    auto base = battle.spawnPoints.GetBaseSpawnPointVector(side), way = start - base;
    return base + Vector2{way.x * 0.4f, way.y * 0.8f};
}
Vector2 LessonRules::PlaceOnLane(Lane lane, WarringGroup side, UnitType) const {
    return battle.spawnPoints.GetSpawnPointVector(lane, side);
}

bool MatchRules::IsBehind(Vector2 place, Vector2 target, WarringGroup side) const {
    return side == WarringGroup::Player ? place.y < target.y : place.y > target.y;
}

Vector2 MatchRules::GoalOnLane(Lane lane, WarringGroup side) const {
    return battle.spawnPoints.GetMovePointVector(lane, side);
}
// In the very first one they go farther, so that they meet.
Vector2 LessonRules::GoalOnLane(Lane lane, WarringGroup side) const {
    return MatchRules::GoalOnLane(lane, side) + Vector2{0, IsVeryFirst() ? 50.f : 0.f};
}

// Those who come one after the other stand side by side, instead of all in the same place.
Vector2 MatchRules::GoalAtBase(Vector2 base, int squadId) const {
    constexpr int Places = 7, Apart = 7;  // also from the outermost, everybody reaches the base
    return base + Vector2{float((squadId % Places - Places / 2) * Apart), 0};
}

// Of any two one is, or they would wait for each other for good. But there is room below an airship, and whoever has
// halted to fire needs help: none of his side is to stand behind him, out of range. And what never moves on, such as a
// tower, is only in the way where it stands. Whoever would halt before it inside another squad goes on, up to its wall.
bool MatchRules::IsAhead(const TutorialSquad& other, const TutorialSquad& squad, Vector2 goal) const {
    if (other.speed <= 0) {
        constexpr float Wall = 1.4f;  // a building looks larger than the room that it takes
        float room = other.sizeRadius + squad.sizeRadius;
        if (Distance(other.position, goal) > room) return false;
        if (Distance(other.position, squad.position) > Wall * room && squad.StandsInAnother()) return false;
    }
    auto way = [&](auto& one) { return std::pair(Distance(one.position, goal), one.squadId); };
    bool needsHelp = other.speed > 0 && other.squadAttackController.target && other.playerType == squad.playerType;
    return !needsHelp && other.Flies() == squad.Flies() && way(other) < way(squad);
}

// With direct control all is about the bases.
bool LessonRules::HasFlag(BattleInfo::FlagType type) const {
    bool isOfABase = type == BattleInfo::FlagType::MainPlayer || type == BattleInfo::FlagType::MainEnemy;
    return isOfABase || !battle.setup.isTutorialDirectControl;
}

// A commander may help.
float MatchRules::LeastRateOfCapture(WarringGroup side) const {
    auto player = battle.state.GetPlayer(side);
    auto commander = player ? battle.setup.commanders.Get(player->commanderCard) : nullptr;
    return 2.5f * GeneralModification(nullptr, nullptr, commander).GetFlagCaptureModification();
}
// The player is quicker.
float LessonRules::LeastRateOfCapture(WarringGroup side) const {
    return side == WarringGroup::Enemy ? 1 : MatchRules::LeastRateOfCapture(side);
}

int MatchRules::LevelOf(CardType card, WarringGroup side) const {
    return battle.state.GetPlayer(side)->playerDecks.GetCardLevel(card);
}

int MatchRules::CommanderRests(CardType commander) const {
    return int(battle.setup.commanders[commander]->cooldown * 10);
}

int MatchRules::RefillPeriod() const { return battle.setup.arena->mobilizationPointsRefillPeriod; }

void MatchRules::SetPace(TickTimer& refill, float modifier) const {
    refill.Stretch(int(std::lround(float(RefillPeriod()) * modifier)));
}
// Only a whole multiple makes it faster.
void LessonRules::SetPace(TickTimer& refill, float modifier) const { refill.tickMultiplier = 1 / modifier; }

}
