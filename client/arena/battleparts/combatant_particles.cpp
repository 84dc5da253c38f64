#include "client/arena/battleparts/combatant_particles.h"
#include "client/arena/battleparts/particles_controller.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void CombatantParticles::Init(ParticlesController* particlesController) {
    _particlesController = particlesController;
    DoAfterDelay(0.5f, [this] { AddParticles(); });
}

void CombatantParticles::AddParticles() {
    auto* model = Get<CombatantSlots>();
    for (int i = 0; model && i < types.Count() && i < slots.Count(); ++i) {
        auto* slot = model->GetSlot(slots[i]);
        if (slot) spawnParticles.emplace_back(_particlesController->SpawnFx(types[i], slot));
    }
}

void CombatantParticles::OnDisabled() {
    for (auto& one : std::exchange(spawnParticles, {})) ObjectPool::GiveBack(one);
}

}
