#include "engine/effects/particle_system.h"
#include <algorithm>
#include <limits>
#include "engine/draw/effect.h"
#include "engine/time/clock.h"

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

float ParticleSystem::Lifetime() const {
    if (startLifetime > 0 || !effect) return startLifetime;
    float longest = 0;
    for (auto& kind : effect->kinds) longest = std::max(longest, kind.life.high);
    return longest;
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
