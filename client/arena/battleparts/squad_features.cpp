#include "client/arena/battleparts/squad_features.h"
#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/common/dependency_controller.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void SquadFeaturesDestroyed::Init(const DependencyController& dependencies, Squad& squad) {
    _dependencies = &dependencies;
    _squad = &squad;
}

void SquadFeaturesDestroyed::Destroy() { Engine::Destroy(object); }

void SquadFeaturesDestroyedRocketVehicle::PhantomDestroyed() {
    _squad->isPhantomDestroy = true;
    auto* flames = _dependencies->particlesController->GetPfx(PfxType::FlameMachines);
    for (auto& combatant : _squad->combatants)
        if (flames && combatant)
            flameMachines.push_back(ObjectPool::Take(*flames, combatant->GetVisibleObject(), Vector3()));
}

void SquadFeaturesDestroyedRocketVehicle::RecycleFlameMachines() {
    for (auto& flame : std::exchange(flameMachines, {}))
        if (flame) ObjectPool::GiveBack(flame);
}

void SquadFeaturesDestroyedRocketVehicle::Destroy() {
    RecycleFlameMachines();
    if (_squad->isVisible) _dependencies->particlesController->SpawnFx(PfxType::ExplosionSmall, _squad->Position());
    DoAfterDelay(2, [this] { SquadFeaturesDestroyed::Destroy(); });
}

}
