#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"

// What a squad does when nobody orders it around.

namespace Kestrova::Client {

using FlagType = BattleInfo::FlagType;
using UnitType = SquadInfo::UnitType;

constexpr int TicksBetweenDecisions = 20;
constexpr float AtFlag = 16, NearFlag = 24;

void TutorialSquad::Decide() {
    bool isBuilding = unitType == UnitType::Building || unitType == UnitType::Base ||
                      (Flies() && !battle.rules->AirshipsGoOn());
    if (!isActive || isBuilding || ++tickCounter < TicksBetweenDecisions) return;
    tickCounter = 0;
    if (!squadMovementController.isMoving) isLed = false;
    if (nonMoved || squadMovementController.isMoving || squadAttackController.target) return;
    bool hasGoal = battle.rules->FlagsCanBeTaken() ? ActionLeaveFlagIfCapturing() || ActionFlagCapture()
                                                   : ActionToAreaFlag();
    if (!hasGoal) MoveToBase();
}

// Where there is room.
bool TutorialSquad::HaltsToFire() const {
    if (!squadMovementController.isMoving || isLed || !CanFire() || !battle.rules->SquadsHaltToFire()) return false;
    return battle.squads.GetNearestEnemySquadsInROF(*this) && !StandsInAnother();
}

// Whoever comes to fire where another stands goes on to where there is room.
bool TutorialSquad::StandsInAnother() const {
    return std::ranges::any_of(battle.squads.GetAllSquadsByPlayer(playerType), [&](auto* other) {
        return other != this && !other->squadMovementController.isMoving && other->Flies() == Flies() &&
               Distance(other->position, position) < 0.8f * RoomBeside(*other);
    });
}

void TutorialSquad::MoveToBase() {
    auto base = playerType == WarringGroup::Player ? FlagType::MainEnemy : FlagType::MainPlayer;
    if (!nonMoved) MoveTo(battle.rules->GoalAtBase(battle.flags.flagsPositions[base], squadId));
}

// It goes no nearer than it must, since some can't fire on the way.
bool TutorialSquad::DefendBase() {
    constexpr float NearBase = 70;       // where the lanes begin
    constexpr float SureToReach = 0.8f;  // of its range
    auto* base = battle.squads.GetBase(playerType);
    if (!battle.rules->SquadsDefendTheirBase() || !base) return false;
    if (Distance(position, base->position) > NearBase) return false;
    auto intruders = battle.squads.GetSquadsInRadius(base->position, NearBase, playerType);
    std::erase_if(intruders, [this](auto* one) { return !one->GetVisible() || !CanHit(*one); });
    if (intruders.empty()) return false;
    auto way = [this](auto* one) { return Distance(one->position, position); };
    auto* nearest = *std::ranges::min_element(intruders, {}, way);
    float length = way(nearest), reach = radiusAttack * SureToReach;
    if (length > reach) MoveTo(nearest->position + (position - nearest->position) * (reach / length));
    return true;
}

// The flag of a lane from which it is the shortest way, by this measure. The last one if none can be reached.
template <class Measure> static Ref<GameState::Flag> NearestFlag(const GameState& state, Measure measure) {
    Ref<GameState::Flag> nearest;
    float least = 1'000'000;
    for (auto type : {FlagType::Left, FlagType::Center, FlagType::Right}) {
        auto flag = state.GetFlag(type);
        if (!flag) continue;
        std::optional<float> length = measure(flag->position);
        if (length && *length < least) nearest = flag, least = *length;
        else if (least == 1'000'000) nearest = flag;
    }
    return nearest;
}

// Who takes a flag goes on when another squad comes to take over.
bool TutorialSquad::ActionLeaveFlagIfCapturing() {
    if (!Ground::IsLoaded()) return false;
    auto flag = NearestFlag(battle.state, [&](Vector2 place) { return Ground::LengthOfWay(position, place); });
    if (!flag) {
        MoveToBase();
        return true;
    }
    if (flag->captureLevel == 0 || flag->capturingPlayerType != playerType) return false;
    auto there = battle.squads.GetSquadsInRadius(flag->position, NearFlag, GetEnemyForPlayer(playerType));
    if (!std::ranges::count(there, this)) return false;
    bool isRelieved = std::ranges::any_of(there, [&](auto* other) {
        auto& way = other->squadMovementController;
        auto goal = way.isMoving && !battle.rules->PassersByRelieve() ? way.mainTargetPoint : way.targetPoint;
        return other != this && Distance(goal, flag->position) <= (way.isMoving ? NearFlag : AtFlag);
    });
    if (isRelieved) MoveToBase();
    return isRelieved;
}

// An airship above a flag holds it. Whoever can't hit that would only stand below.
bool TutorialSquad::IsHeldFromAbove(Vector2 flag) const {
    return std::ranges::any_of(battle.squads.GetSquadsInRadius(flag, AtFlag, playerType), [this](auto* other) {
        return other->Flies() && !CanHit(*other);
    });
}

bool TutorialSquad::ActionFlagCapture() {
    auto flag = NearestFlag(battle.state, [&](Vector2 place) { return Distance(position, place); });
    if (!flag || flag->playerType == playerType || IsHeldFromAbove(flag->position)) return false;
    MoveTo(flag->position);
    return true;
}

bool TutorialSquad::ActionToAreaFlag() {
    bool isAcross = playerType == WarringGroup::Player ? position.y >= 0 : position.y < 0;
    if (isAcross) return false;
    auto type = GetFlagTypeByLane(GetLaneByPointX(position.x, playerType), playerType);
    auto place = battle.flags.flagsPositions[type];
    if (Distance(position, place) <= AtFlag) return false;
    MoveTo(place);
    return true;
}

}
