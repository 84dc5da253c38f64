#pragma once
#include "common/base_behaviour.h"
#include "engine/effects/particle_system.h"

namespace Kestrova::Client {

// Lets effects begin again together, each with those below it.
class PartSysRunner : public BaseBehaviour {
public:
    CLASS(PartSysRunner, BaseBehaviour)
    FIELDS((List<Link<ParticleSystem>>) particleSystemList)
    CALLS(StartAnim)

    void StartAnim() {
        for (auto& top : particleSystemList)
            for (auto* effect : top->object->GetAllBelow<ParticleSystem>(true)) {
                effect->Stop();
                effect->Play();
            }
    }
};

}
