#include "client/arena/battleparts/auto_destroying.h"
#include "engine/effects/particle_system.h"
#include "engine/motion/tween.h"
#include "engine/scenes/object_pool.h"
#include "engine/space/billboard.h"

namespace Kestrova::Client {

void FadeBack(SceneObject* effect) {
    constexpr float Longest = 0.5f;
    if (!effect || !effect->IsActive()) return ObjectPool::GiveBack(effect);  // nobody sees it
    effect->SetParent(nullptr, true);  // its parent may move on, or go
    float seconds = 0;
    for (auto* one : effect->GetAllBelow<ParticleSystem>()) {
        one->Stop();
        seconds = std::max(seconds, std::min(one->Lifetime(), Longest));
    }
    for (auto* one : effect->GetAllBelow<ModelRenderer>()) one->opacity = 0;
    Tween::Start(effect, seconds, [=](float part, bool) {
        for (auto* one : effect->GetAllBelow<Renderer>()) one->opacity = std::min(one->opacity, 1 - part);
    }, {.onComplete = [=] { ObjectPool::GiveBack(effect); }});
}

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
