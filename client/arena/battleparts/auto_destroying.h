#pragma once
#include <functional>
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Gives an effect back to the pool, but lets its smoke, its fire and its ring fade first, where they are.
void FadeBack(SceneObject* effect);

// What gives its own object back to the pool, so that nobody has to think of it.

// When its particles have played.
class AutoDestroingParticles : public BaseBehaviour {
public:
    CLASS(AutoDestroingParticles, BaseBehaviour)
    FIELDS((bool) withLifeTime)  // also when the last of them has gone
    CALLS(DestroyParticle)

    virtual void DestroyParticle();
    void OnEnabled() override;
    void OnDisabled() override { CancelCalls(); }
};

class AutoDestroyingParticlesWithCallback : public AutoDestroingParticles {
public:
    CLASS(AutoDestroyingParticlesWithCallback, AutoDestroingParticles)

    void Init(std::function<void()> onComplete) { _onComplete = std::move(onComplete); }
    void DestroyParticle() override;

private:
    std::function<void()> _onComplete;
};

// After some seconds.
class AutoRecycleByTimer : public BaseBehaviour {
public:
    CLASS(AutoRecycleByTimer, BaseBehaviour)
    void Init(float timeToLive);
};

// The same, with a part that faces the camera.
class AutoDestroyingBillboard : public AutoRecycleByTimer {
public:
    CLASS(AutoDestroyingBillboard, AutoRecycleByTimer)
    FIELDS((Link<SceneObject>) billboardObject)
    void OnWake() override;
};

}
