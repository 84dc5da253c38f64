#include "client/arena/battleparts/camera_effect.h"
#include "engine/motion/tween.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

constexpr float ShakeStep = 0.01f;
constexpr float ZoomSeconds = 2, ZoomSize = 145;

void CameraEffect::StartShaking(float shakingTime, float delayTime) {
    if (isZoomToDestroyedBase) return;
    shakingRangeTemp = shakingRange;
    stepDown = shakingRange / (shakingTime / ShakeStep);
    CallRepeatedly("Shaking", delayTime, ShakeStep);
    CallAfter("EndShaking", shakingTime + delayTime);
}

void CameraEffect::Shaking() {
    float range = std::max(0.f, shakingRangeTemp);
    shake = {Random::Range(-range, range), 0, Random::Range(-range, range)};
    shakingRangeTemp -= stepDown;
}

void CameraEffect::EndShaking() {
    CancelCalls("Shaking");
    shake = {};
}

void CameraEffect::ZoomToDestroyedBase(Vector3 basePosition) {
    isZoomToDestroyedBase = true;
    for (auto& camera : cameras) Tween::To(camera.Get(), camera->size, ZoomSize, ZoomSeconds);
    Vector3 goal = {std::clamp(basePosition.x, -15.f, 15.f), 0, std::clamp(basePosition.z, -67.f, 67.f)};
    Tween::To(this, place, goal, ZoomSeconds);
}

void CameraEffect::OnLateStep() { object->SetLocalPosition(place + shake); }

}
