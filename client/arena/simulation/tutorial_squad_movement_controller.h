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

    void SetDestination(Vector2 destination, List<Vector2> detourList = nullptr);
    void Stop(Vector2 place);
    void OnTick();

    bool isMoving = false;
    Vector2 mainTargetPoint = NoPoint;  // where it was sent
    Vector2 targetPoint = NoPoint;      // the next turn

private:
    List<Vector2> FindPath(Vector2 destination, List<Vector2> detourList) const;
    bool Follow(List<Vector2> newPath);
    bool CheckCollisionInEndPoint(Vector2 point) const;
    void Arrive();

    BattleSimulation& battle;
    TutorialSquad& squad;
    List<Vector2> path;
    int next = 0;  // point of the path
    Vector2 endPoint;
};

}
