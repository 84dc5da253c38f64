#include "client/arena/effects/head_shot_rocket_object.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/effects/arena_effect.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr Vector3 Middle = {0, 5, 0};  // of a squad

void HeadShotRocketObject::Begin(const DependencyController& arena, WarringGroup shooter, float timeToDie) {
    _timeToDie = timeToDie;
    object->SetWorldPosition(ArenaEffect::GetStartShotPosition(shooter));
    DoAfterDelay(timeToDie, [this, particles = Link(arena.particlesController.Value())] {
        if (particles) particles->SpawnFx(deathFxType, object->WorldPosition());
        FadeBack(object);
    });
}

void HeadShotRocketObject::Init(const DependencyController& arena, WarringGroup shooter, Squad& target,
                                float timeToDie) {
    _targetSquad = &target;
    _targetPos = target.Position() + Middle;
    Begin(arena, shooter, timeToDie);
}

void HeadShotRocketObject::Init(const DependencyController& arena, WarringGroup shooter, Vector2 target,
                                float timeToDie) {
    _targetSquad = nullptr;
    float height = arena.arenaLoader->isLoadNavmesh ? RecastLib::GetHeightShell(target.x, target.y) : 0;
    _targetPos = {target.x, height, target.y};
    Begin(arena, shooter, timeToDie);
}

void HeadShotRocketObject::OnFrame() {
    if (_timeToDie < 0) return;  // its fire fades where it has hit
    if (_targetSquad) _targetPos = _targetSquad->Position() + Middle;
    auto way = _targetPos - object->WorldPosition();
    float part = std::min(1.f, Clock::FrameTime() / _timeToDie);
    if (way.Length() > 0.001f) object->SetWorldRotation(Rotation::LookAlong(way));
    object->SetWorldPosition(object->WorldPosition() + way * part);
    _timeToDie -= Clock::FrameTime();
}

}
