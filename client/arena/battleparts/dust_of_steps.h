#pragma once
#include "client/arena/battleparts/combatant.h"
#include "engine/effects/particle_system.h"

namespace Kestrova::Client {

// Lets its object's dust rise while a soldier or vehicle gets on, and settle when that halts.
class DustOfSteps : public BaseBehaviour {
public:
    CLASS(DustOfSteps, BaseBehaviour)
    void OnLateStep() override {
        auto* combatant = object->GetAbove<Combatant>();
        auto* dust = Get<ParticleSystem>();
        if (!combatant || !combatant->hasSteps) dust->Stop();
        else if (!dust->IsPlaying()) dust->Play();
    }
};

}
