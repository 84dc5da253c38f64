#pragma once
#include "client/arena/battleparts/combatant.h"
#include "engine/effects/particle_system.h"

namespace Kestrova::Client {

// Lets its object's dust rise while a soldier or vehicle gets on, and settle when that halts.
class DustOfSteps : public BaseBehaviour {
public:
    CLASS(DustOfSteps, BaseBehaviour)
    void OnWake() override {
        _combatant = object->GetAbove<Combatant>();
        _dust = Get<ParticleSystem>();
    }
    void OnLateStep() override {
        if (!_combatant || !_combatant->hasSteps) _dust->Stop();
        else if (!_dust->IsPlaying()) _dust->Play();
    }

private:
    Combatant* _combatant = nullptr;
    ParticleSystem* _dust = nullptr;
};

}
