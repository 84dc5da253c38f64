#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/ui/game_timer.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

constexpr float Arrived = 0.1f;

void SquadMovementController::Init(const DependencyController& dependencies, Squad& squad) {
    _arenaLoader = dependencies.arenaLoader.Value();
    _gameTimer = dependencies.gameTimer.Value();
    _squad = &squad;
    isMoving = _wasInMove = _isTooglePause = false;
}

void SquadMovementController::MoveToPoint(Vector2 point) {
    if (!_arenaLoader->isLoadNavmesh) return;
    _targetPoint = {point.x, 0, point.y};
    _rotatePoint = {point.x, RecastLib::GetHeightShell(point.x, point.y), point.y};
    _squad->ForAlive([&](Combatant& one) { one.movement->CalculateNormalizePoint(_rotatePoint); });
    isMoving = true;
    _isTooglePause = false;  // a clock that stands still stops it anew
    if (_squad->isStun()) _wasInMove = true;  // it goes when the stun is over
    OnMoving();
    _squad->ForAlive([](Combatant& one) { one.MoveToPoint(); });
}

void SquadMovementController::OnMoving() {
    StopTween();
    if (_squad->isStun() || _squad->Speed() <= 0) return;
    auto place = object->WorldPosition();
    float length = std::hypot(_targetPoint.x - place.x, _targetPoint.z - place.z);
    _tweenerMove = Move(object, _targetPoint, length / _squad->Speed());
}

void SquadMovementController::StopTween() {
    if (auto tween = std::exchange(_tweenerMove, nullptr)) tween->Stop();
}

void SquadMovementController::OnFrame() {
    if (!_gameTimer || !isMoving) return;
    bool isRunning = _gameTimer->IsRunning();
    if (isRunning == _isTooglePause) {
        _isTooglePause = !isRunning;
        if (isRunning) OnMoving();
        else StopTween();
    }
    if (!isRunning) return;
    auto way = _targetPoint - object->WorldPosition();
    if (way.Length() < Arrived) isMoving = false;
    if (_squad->unitType == SquadInfo::UnitType::Building) return;
    _squad->ForAlive([&](Combatant& one) { one.movement->OnRotate(_rotatePoint); });
}

void SquadMovementController::MoveStop(Vector2 position) {
    Stop();
    _tweenerMove = Move(object, {position.x, object->WorldPosition().y, position.y}, 0.1f);
    _squad->ForAlive([](Combatant& one) { one.movement->Follow(); });  // back, too, if the news of its halt came late
}

void SquadMovementController::Stop() {
    StopTween();
    isMoving = _wasInMove = false;
}

void SquadMovementController::Interrupt() {
    StopTween();
    _wasInMove |= isMoving;
    isMoving = false;
}

void SquadMovementController::UpdateOnMoving() {
    if (!std::exchange(_wasInMove, false)) return;
    isMoving = true;
    OnMoving();
}

}
