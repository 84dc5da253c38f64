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
    struct Part {
        Link<Renderer> renderer;
        Color tint;
        bool isModel;
    };
    std::vector<Part> parts;
    for (auto* one : effect->GetAllBelow<Renderer>()) {
        parts.push_back({one, one->Tint(), ComponentAs<ModelRenderer>(one) != nullptr});
        auto* particles = ComponentAs<ParticleSystem>(one);
        if (!particles) continue;
        particles->Stop();
        seconds = std::max(seconds, std::min(particles->Lifetime(), Longest));
    }
    auto show = [parts = std::move(parts)](float opacity, float ofModels) {
        for (auto& [renderer, tint, isModel] : parts)
            if (renderer) renderer->SetTint(tint.Faded(isModel ? ofModels : opacity));
    };
    Tween::Start(effect, seconds, [=](float part, bool) { show(1 - part, 0); }, {.onComplete = [=] {
        show(1, 1);
        ObjectPool::GiveBack(effect);
    }});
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
