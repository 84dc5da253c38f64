#pragma once
#include "common/base_behaviour.h"
#include "engine/motion/animator.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// A mine in the ground, until somebody steps on it.
class MineObject : public BaseBehaviour {
public:
    CLASS(MineObject, BaseBehaviour)
    NEEDS((Reference<class ParticlesController>) _particlesController)
    FIELDS((Link<Animator>) animator)
    CALLS(DestroyAction)

    void PreDestroyAction();
    void DestroyAction();  // gives it back to the pool

    void OnWake() override { BuildUp(); }
};

}
