#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

// Shakes the view when something heavy falls, and looks at the fallen base at the end. It stands above the cameras.
class CameraEffect : public BaseBehaviour {
public:
    CLASS(CameraEffect, BaseBehaviour)
    FIELDS(
        (float, 2) shakingRange,  // at the beginning; it fades away
        (List<Link<Camera>>) cameras)
    CALLS(Shaking, EndShaking)

    void StartShaking(float shakingTime, float delayTime);
    void ZoomToDestroyedBase(Vector3 basePosition);

    void OnLateStep() override;

private:
    void Shaking();
    void EndShaking();

    Vector3 place, shake;  // where it rests, and how far it is from there
    float shakingRangeTemp = 0, stepDown = 0;
    bool isZoomToDestroyedBase = false;
};

}
