#include "client/arena/battleparts/squad_features.h"
#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/controllers/dependency_controller.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void SquadFeaturesDestroyed::Init(const DependencyController& dependencies, Squad& squad) {
    _dependencies = &dependencies;
    _squad = &squad;
}

void SquadFeaturesDestroyed::Destroy() { Engine::Destroy(object); }

void SquadFeaturesDestroyedRocketVehicle::PhantomDestroyed() {
    if (std::exchange(_squad->isPhantomDestroy, true)) return;  // a snapshot says it again
    _squad->squadVisualizer->EndTouch();
    auto& particles = *_dependencies->particlesController;
    for (auto& one : _squad->combatants)
        if (one) flameMachines.emplace_back(particles.SpawnFx(PfxType::FlameMachines, one->GetVisibleObject()));
}

void SquadFeaturesDestroyedRocketVehicle::RecycleFlameMachines() {
    for (auto& flame : std::exchange(flameMachines, {})) ObjectPool::GiveBack(flame);
}

void SquadFeaturesDestroyedRocketVehicle::Destroy() {
    RecycleFlameMachines();
    if (_squad->isVisible) _dependencies->particlesController->SpawnFx(PfxType::ExplosionSmall, _squad->Position());
    DoAfterDelay(2, [this] { SquadFeaturesDestroyed::Destroy(); });
}

}
