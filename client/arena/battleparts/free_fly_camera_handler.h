#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Flies its camera over a scene, for developers: W, S, A and D move it, E and Q lift and lower it, Shift makes it ever
// faster, and the mouse turns it while its right button is held. Space keeps the height.
class FreeFlyCameraHandler : public BaseBehaviour {
public:
    CLASS(FreeFlyCameraHandler, BaseBehaviour)
    FIELDS(
        (float, 100) mainSpeed,  // units a second
        (float, 250) shiftAdd,
        (float, 1000) maxShift,  // on each axis
        (float, 0.25f) camSens,  // degrees a pixel
        (bool, true) rotateOnlyIfMousedown,
        (bool, true) movementStaysFlat)

    void OnFrame() override;

private:
    Vector3 Velocity();

    Vector2 lastMouse = {255, 255};
    float totalRun = 1;  // grows while Shift is held
};

}
