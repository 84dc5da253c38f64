#pragma once
#include <cstdint>
#include <vector>
#include "engine/draw/model.h"

namespace Engine {

// The surface of a solid that fills the cube from -0.5 to 0.5.
struct SolidShape {
    struct Corner {
        Vector3 point, normal;
    };
    std::vector<Corner> corners;
    std::vector<uint16_t> indices;  // triangles, counter-clockwise seen from outside

    // A flat face, its corners counter-clockwise from outside.
    void AddFace(std::initializer_list<Vector3> points);
};
SolidShape ShapeOf(Solid solid);

}
