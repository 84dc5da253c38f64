#include "client/arena/simulation/tutorial_squad_movement_controller.h"
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/battle_user/combat.h"

namespace Kestrova::Client {

constexpr float NearEnough = 0.36f;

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
    if (targetPoint == NoPoint) {
        if (next == path.Count()) return Arrive();
        targetPoint = path[next++];
        battle.Tell("MoveToPoint", New<MoveToPointArgs>(squad.squadId, targetPoint));
    }
    float left = Distance(squad.position, targetPoint), step = squad.GetSpeed() / 10;
    if (left - step < NearEnough) {
        squad.position = targetPoint;
        targetPoint = NoPoint;
        return;
    }
    squad.position = squad.position + (targetPoint - squad.position) * (step / left);
    if (CheckCollisionInEndPoint()) Stop();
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
