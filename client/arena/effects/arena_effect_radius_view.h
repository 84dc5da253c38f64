#pragma once
#include "common/base_behaviour.h"
#include "engine/effects/particle_system.h"

namespace Kestrova::Client {

// Lets an effect that was drawn for one radius show another.
class ArenaEffectRadiusView : public BaseBehaviour {
public:
    CLASS(ArenaEffectRadiusView, BaseBehaviour)
    FIELDS((float, 20) defaultRadius)

    void OnWake() override {  // particles have a size of their own, unless they are told to follow
        for (auto* one : object->GetAllBelow<ParticleSystem>(true)) one->scaling = ParticleSystem::Scaling::Hierarchy;
    }
    void SetRadius(float radius) {
        float factor = radius / defaultRadius;
        object->SetLocalScale({factor, factor, factor});
    }
    // Of an effect that may have none of these yet.
    static void SetRadius(SceneObject& effect, float radius) {
        auto* view = effect.GetBelow<ArenaEffectRadiusView>(true);
        (view ? view : effect.Add<ArenaEffectRadiusView>())->SetRadius(radius);
    }
};

}
