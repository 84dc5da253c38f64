#pragma once
#include "base/values/list.h"
#include "client/arena/battleparts/combatant_slots.h"
#include "common/content/pfx_type.h"

namespace Kestrova::Client {

class ParticlesController;

// Smoke, dust and the like that a model always has, at its slots.
class CombatantParticles : public BaseBehaviour {
public:
    CLASS(CombatantParticles, BaseBehaviour)
    FIELDS((List<PfxType>) types, (List<SlotType>) slots)  // the first at the first, and so on

    void Init(ParticlesController* particlesController);
    void OnDisabled() override;

private:
    void AddParticles();

    ParticlesController* _particlesController = nullptr;
    std::vector<Link<SceneObject>> spawnParticles;
};

}
