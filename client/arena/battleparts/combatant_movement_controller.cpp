#include "client/arena/battleparts/combatant_movement_controller.h"
#include "base/log/log.h"
#include "client/arena/battleparts/battle_tools.h"
#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/dependency_controller.h"
#include "engine/navigation/agent.h"
#include "engine/navigation/ground_mesh.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float HullSpeed = 5;  // of its turn, a second
constexpr float NearPace = 5.5f, FarPace = 11.5f, DogsPace = 23;
constexpr float Far = 7;
constexpr float CatchingUp = 1.25f;  // who is faster than a soldier runs has to follow his squad, too

static float OnGround(Vector3 way) { return std::hypot(way.x, way.z); }

void CombatantMovementController::Init(Combatant& combatant) {
    _combatant = &combatant;
    _squad = combatant.thisSquad;
    _arenaLoader = combatant.dependencies->arenaLoader.Value();
    _navMeshAgent = Get<NavigationAgent>();
    if (!moveTransform) moveTransform = object->Child(0);
    if (!attackTransform) attackTransform = moveTransform->ChildCount() ? moveTransform->Child(0) : moveTransform.Get();
    NotifyCombatantInit();
}

void CombatantMovementController::StartMove() {
    _isMovingCombatant = true;
    Follow();  // or his squad would carry him along until the next frame
}

// A dog is among the soldiers it bites, but would vanish inside a tank or a house. Packs that bite each other meet
// halfway: if each ran to the other, they would run away together.
Vector3 CombatantMovementController::BesideTarget() const {
    auto home = _squad->Position(), place = _target->object->WorldPosition();
    auto& prey = _target->thisSquad;
    if (!prey) return place;
    auto& other = *_target->movement;
    if (other.followsTarget && other._target && other._target->thisSquad == _squad) {
        auto middle = (home + prey->Position()) * 0.5f;
        return middle + Unit(home - middle) * (2 * _squad->sizeRadius);
    }
    if (_target->unitType == SquadInfo::UnitType::Infantry) return place;
    return place + Unit(home - place) * (2.5f * prey->sizeRadius + 2 * _squad->sizeRadius);
}

void CombatantMovementController::Follow() {
    if (!_navMeshAgent || _squad->Speed() <= 0) return;
    if (!_isMovingCombatant && !_squad->squadMovementController->IsOnItsWay() && !_navMeshAgent->IsWalking()) return;
    auto place = (followsTarget && _target ? BesideTarget() : _squad->Position()) + _combatant->offSet;
    if (_arenaLoader->isLoadNavmesh) _navMeshAgent->GoTo(place);
    bool isNear = OnGround(object->WorldPosition() - place) < Far;
    float pace = isNear ? NearPace : std::max(FarPace, CatchingUp * _squad->Speed());
    _navMeshAgent->speed = followsTarget ? DogsPace : pace;
}

void CombatantMovementController::CalculateNormalizePoint(Vector3 rotatePoint) {
    vectorNormalize = Unit(rotatePoint + _combatant->offSet - object->WorldPosition());
}

// The ground ahead is asked for once a tick: it costs more than all the rest, and nobody sees the difference.
void CombatantMovementController::OnRotate(Vector3 targetPoint) {
    if (!_isMovingCombatant || !_arenaLoader->isLoadNavmesh) return;
    if (!std::exchange(_hasAim, true)) {
        auto place = moveTransform->WorldPosition();
        auto way = targetPoint + _combatant->offSet + vectorNormalize * 5 - place;
        if (way == Vector3()) Log::Error("Devision by zero");
        auto ahead = place + Unit(way) * 10;
        float slope = GroundMesh::Height({ahead.x, ahead.z}) - object->WorldPosition().y;  // also while it drops in
        _aim = Rotation::LookAlong({ahead.x - place.x, slope, ahead.z - place.z});
        _isTurning = OnGround(way) > 0;
    }
    if (_isTurning) TurnToAim();
    RaiseRotate();
}

// Most march straight ahead.
void CombatantMovementController::TurnToAim() {
    auto now = moveTransform->WorldRotation();
    _isTurning = std::abs(now.x * _aim.x + now.y * _aim.y + now.z * _aim.z + now.w * _aim.w) < 0.999999f;
    if (_isTurning) moveTransform->SetWorldRotation(Mix(now, _aim, std::min(1.f, HullSpeed * Clock::FrameTime())));
}

void CombatantMovementController::SetRotation(Vector3 target) {
    auto way = target - moveTransform->WorldPosition();
    way.y = 0;
    if (way.Length() > 0.001f) moveTransform->SetWorldRotation(Rotation::LookAlong(way));
}

void CombatantMovementController::AttackRotate() {
    if (!_target || _target->isDead) _target = _squad ? _squad->squadAttackController->GetTarget() : nullptr;
    TurnWeapon(_target ? AngleTo(*_target) : offsetAngle);
    RaiseRotate();
}

void CombatantMovementController::AttackRotateTarget(Combatant& target) { TurnWeapon(AngleTo(target)); }

float CombatantMovementController::AngleTo(Combatant& target) const {
    constexpr float degree = 57.29578f;
    auto place = attackTransform->Parent()->World().Inverse().At(BattleTools::GetHitPosition(target));
    auto way = place - attackTransform->LocalPosition();
    switch (axisOfRotation) {
        case AxisOfRotation::X: return -std::atan2(way.y, std::hypot(way.x, way.z)) * degree;
        case AxisOfRotation::Y: return std::atan2(way.x, way.z) * degree;
        default: return Rotation::LookAlong(way).Angles().z;
    }
}

void CombatantMovementController::TurnWeapon(float angle) {
    if (axisOfRotation == AxisOfRotation::None) return attackTransform->SetLocalAngles({});
    auto angles = attackTransform->LocalAngles();
    float& now = axisOfRotation == AxisOfRotation::X   ? angles.x
                 : axisOfRotation == AxisOfRotation::Y ? angles.y
                                                       : angles.z;
    if (std::abs(std::remainder(angle - now, 360.f)) < 0.01f) return;  // most are there already
    now = angle;
    attackTransform->SetLocalAngles(angles);
}

void CombatantMovementController::RaiseRotate() {
    if (Rotate.HasHandlers()) Rotate(attackTransform->WorldRotation().Angles());
}

void CombatantMovementController::UnSubscribe() {
    _isMovingCombatant = false;
    if (_navMeshAgent) {
        _navMeshAgent->speed = _navMeshAgent->acceleration = 0;
        _navMeshAgent->Halt();
    }
}

}
