#include "engine/effects/particle_system.h"
#include <algorithm>
#include <limits>
#include "engine/draw/stage.h"
#include "engine/time/clock.h"
#include "engine/ui/canvas.h"

namespace Engine {

void ParticleSystem::OnEnabled() {
    if (!object->GetAbove<Canvas>()) Renderer::OnEnabled();  // a canvas shows its own
    isPlaying = false;
    if (!waits) Play();
}

void ParticleSystem::Play() {
    isPlaying = true;
    begin = Clock::Time();
    stopped = -1;
    way.clear();
}

void ParticleSystem::Stop() {
    if (isPlaying && stopped < 0) stopped = Time();
}

// Notes where it is, some twenty times a second, for as long as the particles sent out there live. Once it has stopped
// its way is complete.
void ParticleSystem::OnLateStep() {
    if (!effect || !effect->LeavesTrail() || !IsPlaying()) return;
    if (stopped >= 0 && Time() > stopped) return;
    Station now = {Time(), Source(object->World()), isPaused};
    if (way.size() > 1 && now.time - way[way.size() - 2].time < 0.05f) way.back() = now;
    else way.push_back(now);
    if (way[0].time < now.time - Lifetime() - 0.1f) way.erase(way.begin());
}

// On a canvas they are always as large as all else there, whatever the screen's size.
Placement ParticleSystem::Source(Placement place) const {
    if (scaling == Scaling::Own && !object->rectangle) {
        float scale = object->LocalScale().x / place.right.Length();
        for (Vector3* axis : {&place.right, &place.up, &place.forward}) *axis = *axis * scale;
    }
    if (startRotation) place = place * Placement::Of({}, {0, startRotation * 57.29578f, 0}, {1, 1, 1});
    return place;
}

void ParticleSystem::Paint(View& view, const Placement& eye) const {
    if (effect && IsPlaying()) Paint(view.air, object->World(), eye);
}

void ParticleSystem::Paint(Painter& painter, const Placement& place, const Placement& eye) const {
    if (!effect || !IsPlaying()) return;
    EffectState state = {.place = Source(place), .way = way, .time = Time(), .duration = Sending(), .size = startSize,
                         .amount = rate, .color = Tint().Faded(opacity)};
    if (loops && stopped < 0) state.again = duration;
    if (startLifetime > 0) state.life = startLifetime / LongestLife();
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
    for (auto& component : tree.ComponentList())
        if (auto* particles = ComponentAs<ParticleSystem>(component.get()))
            longest = std::max(longest, particles->duration + (withLifetime ? particles->Lifetime() : 0));
    for (auto* child : tree.ChildList()) longest = std::max(longest, LongestDuration(*child, withLifetime));
    return longest;
}

}
