#include "engine/effects/particle_system.h"
#include <algorithm>
#include <limits>
#include "engine/draw/effect.h"
#include "engine/draw/stage.h"
#include "engine/time/clock.h"
#include "engine/ui/canvas.h"

namespace Engine {

void ParticleSystem::OnEnabled() {
    Renderer::OnEnabled();
    isPlaying = false;
    if (!waits) Play();
}

void ParticleSystem::Play() {
    isPlaying = true;
    begin = Clock::Time();
    stopped = -1;
}

void ParticleSystem::Stop() {
    if (isPlaying && stopped < 0) stopped = Time();
}

void ParticleSystem::Paint(View& view, const Placement& eye) const {
    if (!object->GetAbove<Canvas>()) Paint(view.air, object->World(), eye);  // a canvas shows its own
}

void ParticleSystem::Paint(Painter& painter, const Placement& place, const Placement& eye) const {
    if (!effect || !IsPlaying()) return;
    EffectState state = {.place = place, .time = Time(), .duration = Sending(), .size = startSize, .amount = rate,
                         .color = Tint()};
    if (startLifetime > 0) state.life = startLifetime / LongestLife();
    if (scaling == Scaling::Own) {
        float scale = object->LocalScale().x / place.right.Length();
        for (Vector3* axis : {&state.place.right, &state.place.up, &state.place.forward}) *axis = *axis * scale;
    }
    if (startRotation) state.place = state.place * Placement::Of({}, {0, startRotation * 57.29578f, 0}, {1, 1, 1});
    DrawEffect(*effect, state, eye, painter);
}

float ParticleSystem::LongestLife() const {
    float longest = 0;
    for (auto& kind : effect->kinds) longest = std::max(longest, kind.life.high);
    return longest;
}

float ParticleSystem::Lifetime() const {
    return startLifetime > 0 || !effect ? startLifetime : LongestLife();
}

float ParticleSystem::Time() const { return isPlaying ? float(Clock::Time() - begin) : 0; }

float ParticleSystem::Sending() const {
    if (stopped >= 0) return stopped;
    return loops ? std::numeric_limits<float>::max() : duration;
}

float LongestDuration(const SceneObject& tree, bool withLifetime) {
    float longest = 0;
    for (auto* particles : tree.GetAllBelow<ParticleSystem>(true))
        longest = std::max(longest, particles->duration + (withLifetime ? particles->Lifetime() : 0));
    return longest;
}

}
