#pragma once
#include "engine/space/vector3.h"

namespace Engine {

// What turns space into the screen: four columns of four, as OpenGL takes them.
struct ViewMatrix {
    float columns[16];

    ViewMatrix operator*(const ViewMatrix& first) const;
    ViewMatrix Inverse() const;  // all 0 when there is none
    // Of the picture, -1 to 1 each way. z is 0 or less behind the eye.
    Vector3 Project(Vector3 point) const;
};

}
