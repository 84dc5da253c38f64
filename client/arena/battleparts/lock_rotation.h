#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Holds its object's rotation, whatever its parents do, or turns it to the camera.
class LockRotation : public BaseBehaviour {
public:
    CLASS(LockRotation, BaseBehaviour)
    FIELDS(
        (Vector3) euler,          // degrees
        (bool) toCamera,
        (bool) inXZAxis,          // takes only the camera's heading
        (bool) inXZAxisChangeY)   // with inXZAxis: goes on turning about the vertical axis

    void OnFrame() override;
};

}
