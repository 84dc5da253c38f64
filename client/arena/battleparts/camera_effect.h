#pragma once
#include "common/base_behaviour.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

// Shakes the view when something heavy falls, and looks at the fallen base at the end. It stands above the cameras and
// rests at the origin.
class CameraEffect : public BaseBehaviour {
public:
    CLASS(CameraEffect, BaseBehaviour)
    FIELDS(
        (float, 2) shakingRange,  // at the beginning; it fades away
        (List<Link<Camera>>) cameras)
    CALLS(Shaking, EndShaking)

    void StartShaking(float shakingTime, float delayTime, bool fromCenter);
    void ZoomToDestroyedBase(Vector3 basePosition);

private:
    void Shaking();
    void EndShaking();

    float shakingRangeTemp = 0, stepDown = 0;
    bool isFromCenter = false;
    bool isZoomToDestroyedBase = false;
};

}
