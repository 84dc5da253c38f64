#include "client/arena/simulation/tutorial_squad_movement_controller.h"
#include <cmath>
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/battle_user/combat.h"

namespace Kestrova::Client {

constexpr float NearEnough = 0.36f, WorthATurn = 3;

static List<Vector2> FindWay(Vector2 from, const List<Vector2>& points) {
    List<Vector2> way = {from};
    for (auto point : points) {
        auto part = Ground::FindWay(way.Last(), point);
        if (part.IsNull()) continue;
        part.RemoveAt(0);
        way.AddRange(part);
    }
    return way;
}

void TutorialSquadMovementController::SetDestination(Vector2 destination, List<Vector2> detourList) {
    if (!Ground::IsLoaded())
        return Log::Warning("[TutorialSquadMovementController][SetDestination] Navmesh is unloaded, "
                            "path will not be found!");
    if (!Follow(FindWay(squad.position, detourList.IsNull() ? List<Vector2>{destination} : detourList))) return;
    mainTargetPoint = destination;
    endPoint = path.Last();
    if (!CheckCollisionInEndPoint()) isMoving = true;
}

bool TutorialSquadMovementController::Follow(List<Vector2> newPath) {
    if (newPath.Count() < 2) {
        if (isMoving) Stop();
        return false;
    }
    path = newPath;
    next = 1;
    targetPoint = NoPoint;
    return true;
}

void TutorialSquadMovementController::Stop() {
    isMoving = false;
    battle.Tell("MoveStop", New<MoveStopArgs>(squad.squadId, squad.position));
}

void TutorialSquadMovementController::OnTick() {
    if (!isMoving) return;
    if (targetPoint == NoPoint && next++ == path.Count()) return Arrive();
    auto point = battle.rules->SquadsPassEachOther() ? PassOthers() : path[next - 1];
    if (targetPoint == NoPoint || Distance(point, targetPoint) > WorthATurn) {
        if (targetPoint != NoPoint && point == path[next - 1]) {
            FindWayOn();
            return OnTick();
        }
        targetPoint = point;
        battle.Tell("MoveToPoint", New<MoveToPointArgs>(squad.squadId, targetPoint));
    }
    float left = Distance(squad.position, targetPoint), step = squad.GetSpeed() / 10;
    if (left - step < NearEnough) {
        squad.position = targetPoint;
        if (targetPoint != path[next - 1]) return FindWayOn();
        targetPoint = NoPoint;
        return;
    }
    squad.position = squad.position + (targetPoint - squad.position) * (step / left);
    if (CheckCollisionInEndPoint()) Stop();
}

// Whoever has passed another no longer stands where his way led.
void TutorialSquadMovementController::FindWayOn() { Follow(FindWay(squad.position, {endPoint})); }

static bool IsStraight(Vector2 from, Vector2 to) {
    auto length = Ground::IsFree(to) ? Ground::LengthOfWay(from, to) : std::nullopt;
    return length && *length < Distance(from, to) + 0.1f;
}

// To the next turn, or beside a slower or standing squad of its side that is in the way. Turns that such a squad has
// taken are left out, but for the last.
Vector2 TutorialSquadMovementController::PassOthers() {
    auto turn = path[next - 1], point = turn;
    float left = Distance(squad.position, turn);
    if (left < NearEnough) return turn;
    Vector2 ahead = (turn - squad.position) * (1 / left), aside = {-ahead.y, ahead.x};
    for (auto* other : battle.squads.GetAllSquadsByPlayer(squad.playerType)) {
        auto way = other->position - squad.position;
        float room = squad.RoomBeside(*other), apart = Distance(other->position, squad.position);
        float along = way.x * ahead.x + way.y * ahead.y, across = way.x * aside.x + way.y * aside.y;
        bool isInWay = along > 0 && apart < 2 * room && std::abs(across) < 0.8f * room;
        bool keepsAhead = other->squadMovementController.isMoving && other->GetSpeed() >= squad.GetSpeed() && apart > room;
        if (!isInWay || keepsAhead || other->Flies() != squad.Flies()) continue;
        if (Distance(other->position, turn) < room) {
            if (next == path.Count() || !IsStraight(squad.position, path[next])) continue;
            ++next;
            return PassOthers();
        }
        if (along > left) continue;
        for (float side : {across > 0 ? -room : room, across > 0 ? room : -room}) {  // the shorter way first
            auto beside = other->position + aside * side;
            if (!IsStraight(squad.position, beside)) continue;
            point = beside;
            left = along;
            break;
        }
    }
    return point;
}

// The last leg of a detour begins here.
void TutorialSquadMovementController::Arrive() {
    if (mainTargetPoint != NoPoint) {
        if (Distance(squad.position, mainTargetPoint) >= NearEnough) {
            Follow(FindWay(squad.position, {mainTargetPoint}));
            return;
        }
        squad.position = std::exchange(mainTargetPoint, NoPoint);
    }
    Stop();
}

bool TutorialSquadMovementController::CheckCollisionInEndPoint() const {
    for (auto* other : battle.squads.squadsList) {
        float room = 2 * (squad.sizeRadius + other->sizeRadius);
        if (other != &squad && Distance(other->position, squad.position) <= room &&
            Distance(other->position, endPoint) <= room && battle.rules->IsAhead(*other, squad, endPoint))
            return true;
    }
    return false;
}

}
