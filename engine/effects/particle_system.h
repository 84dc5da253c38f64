#pragma once
#include "base/values/enumeration.h"
#include "engine/draw/effect.h"
#include "engine/effects/renderer.h"

namespace Engine {

// Particles that leave its object, in the world or on a canvas. They start whenever it becomes active.
class ParticleSystem : public Renderer {
public:
    CLASS(ParticleSystem, Renderer)
    MEMBER_PLAIN_ENUM(Scaling, Own, Hierarchy)  // whose scale the particles follow
    FIELDS(
        (const Effect*) effect,
        (float, 1) duration,    // seconds for which it sends out
        (float) startLifetime,  // of one particle; 0 takes that of the effect
        (float) startRotation,  // about the upright axis, in radians
        (float, 1) startSize,   // times that of the effect
        (float, 1) rate,        // times that of the effect
        (Scaling) scaling,
        (bool) loops,
        (bool) waits)           // until somebody plays it

    void Play();
    void Stop();  // what is out already lives on
    bool IsPlaying() const { return isPlaying && Time() < Sending() + Lifetime(); }
    bool isPaused = false;  // meanwhile its trail has a gap

    float Lifetime() const;
    float Time() const;     // since it began
    float Sending() const;  // for how long of that it has sent out or will do so; endless when it loops

    void OnEnabled() override;
    void OnLateStep() override;
    void Paint(View& view, const Placement& eye) const override;
    void Paint(Painter& painter, const Placement& place, const Placement& eye) const;

private:
    float LongestLife() const;  // of the effect
    Placement Source(Placement place) const;

    bool isPlaying = false;
    double begin = 0;
    float stopped = -1;
    std::vector<Station> way;  // for trails only
};

// The longest duration in a tree, inactive objects included.
float LongestDuration(const SceneObject& tree, bool withLifetime);

}
