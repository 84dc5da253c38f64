#pragma once
#include "common/base_behaviour.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

class ArenaLoader;
class DependencyController;
class GameTimer;
class Squad;

// Moves a squad straight to the points that the server names. It stands still while the squad is stunned or the
// battle's clock doesn't run, and then goes on.
class SquadMovementController : public BaseBehaviour {
public:
    CLASS(SquadMovementController, BaseBehaviour)

    void Init(const DependencyController& dependencies, Squad& squad);
    void MoveToPoint(Vector2 point);
    void MoveStop(Vector2 position);
    void Stop();            // where it is, for good
    void Interrupt();       // by a stun
    void UpdateOnMoving();  // the stun is over

    bool isMoving = false;  // it has an order that it hasn't carried out
    bool IsOnItsWay() const { return _tweenerMove && _tweenerMove->IsRunning(); }  // also to where it is to halt

    void OnFrame() override;

private:
    void OnMoving();
    void StopTween();

    ArenaLoader* _arenaLoader = nullptr;
    GameTimer* _gameTimer = nullptr;
    Squad* _squad = nullptr;
    Vector3 _targetPoint, _rotatePoint;  // on the plane, and on the ground
    Ref<Tween> _tweenerMove;
    bool _isTooglePause = false;
    bool _wasInMove = false;  // when the stun came
};

}
