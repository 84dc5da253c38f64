#include "engine/draw/placement.h"

namespace Engine {

Placement Placement::Of(Vector3 origin, Vector3 angles, Vector3 scale) {
    constexpr float radian = 0.01745329f;
    float sx = std::sin(angles.x * radian), cx = std::cos(angles.x * radian);
    float sy = std::sin(angles.y * radian), cy = std::cos(angles.y * radian);
    float sz = std::sin(angles.z * radian), cz = std::cos(angles.z * radian);
    return {Vector3{cy * cz + sy * sx * sz, cx * sz, cy * sx * sz - sy * cz} * scale.x,
            Vector3{sy * sx * cz - cy * sz, cx * cz, sy * sz + cy * sx * cz} * scale.y,
            Vector3{sy * cx, -sx, cy * cx} * scale.z, origin};
}

}
