#pragma once
#include "base/values/list.h"
#include "base/values/vector2.h"

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;

// Leads a squad along the ways of the walking mesh, and tells each turn.
class TutorialSquadMovementController {
public:
    TutorialSquadMovementController(BattleSimulation& battle, TutorialSquad& squad) : battle(battle), squad(squad) {}

    // First over all points of the detour, if there is one. Nobody sets out for a place that others have taken whom he
    // touches already.
    void SetDestination(Vector2 destination, List<Vector2> detourList = nullptr);
    void Stop();
    void OnTick();

    bool isMoving = false;
    Vector2 targetPoint = NoPoint;      // the next turn; it stays when the squad is stopped on the way
    Vector2 mainTargetPoint = NoPoint;  // where it was sent

private:
    bool Follow(List<Vector2> newPath);
    void FindWayOn();
    Vector2 PassOthers();
    void Arrive();
    bool CheckCollisionInEndPoint() const;

    BattleSimulation& battle;
    TutorialSquad& squad;
    List<Vector2> path;
    int next = 0;  // point of the path
    Vector2 endPoint;
};

}
