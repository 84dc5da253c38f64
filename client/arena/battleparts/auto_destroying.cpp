#include "client/arena/battleparts/auto_destroying.h"
#include "engine/effects/particle_system.h"
#include "engine/scenes/object_pool.h"
#include "engine/space/billboard.h"

namespace Kestrova::Client {

void AutoDestroingParticles::OnEnabled() { CallAfter("DestroyParticle", LongestDuration(*object, withLifeTime)); }
void AutoDestroingParticles::DestroyParticle() { ObjectPool::GiveBack(object); }

void AutoDestroyingParticlesWithCallback::DestroyParticle() {
    if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
    AutoDestroingParticles::DestroyParticle();
}

void AutoRecycleByTimer::Init(float timeToLive) {
    DoAfterDelay(timeToLive, [this] { ObjectPool::GiveBack(object); });
}

void AutoDestroyingBillboard::OnWake() { billboardObject->Add<Billboard>(); }

}
