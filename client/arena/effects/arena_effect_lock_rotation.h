#pragma once
#include "base/log/log.h"
#include "common/base_behaviour.h"
#include "engine/effects/particle_system.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

// Turns parts of an effect to where the player looks, whichever side he plays from.
class ArenaEffectLockRotation : public BaseBehaviour {
public:
    CLASS(ArenaEffectLockRotation, BaseBehaviour)
    FIELDS(
        (bool) onStart,   // of itself; else only when it is told to
        (bool) inXZAxis,  // without it nothing turns
        (List<Link<SceneObject>>) transformsToRotate,
        (List<Link<ParticleSystem>>) particlesToRotate)

    void SetRotation() {
        auto* camera = Camera::Main();
        if (!camera) return Log::Warning("Main camera is not found");
        if (!inXZAxis) return;
        float heading = camera->object->WorldRotation().Angles().y;
        for (auto& one : transformsToRotate) {
            auto angles = one->WorldRotation().Angles();
            one->SetWorldRotation(Rotation::FromAngles({angles.x, heading, angles.z}));
        }
        for (auto& one : particlesToRotate) one->startRotation = heading * 0.017453292f;
    }
    // Of an effect that may have none of these.
    static void SetRotation(const SceneObject& effect) {
        if (auto* lock = effect.Get<ArenaEffectLockRotation>()) lock->SetRotation();
    }

    void OnBegin() override {
        if (onStart) SetRotation();
    }
};

}
