#include "engine/space/placement.h"
#include <algorithm>

namespace Engine {

Placement Placement::Of(Vector3 origin, Vector3 angles, Vector3 scale) {
    if (angles == Vector3()) return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, origin};  // most are
    constexpr float radian = 0.01745329f;
    float sy = std::sin(angles.y * radian), cy = std::cos(angles.y * radian);
    if (angles.x == 0 && angles.z == 0)  // and most of the others
        return {{cy * scale.x, 0, -sy * scale.x}, {0, scale.y, 0}, {sy * scale.z, 0, cy * scale.z}, origin};
    float sx = std::sin(angles.x * radian), cx = std::cos(angles.x * radian);
    float sz = std::sin(angles.z * radian), cz = std::cos(angles.z * radian);
    return {Vector3{cy * cz + sy * sx * sz, cx * sz, cy * sx * sz - sy * cz} * scale.x,
            Vector3{sy * sx * cz - cy * sz, cx * cz, sy * sz + cy * sx * cz} * scale.y,
            Vector3{sy * cx, -sx, cy * cx} * scale.z, origin};
}

Placement Placement::Inverse() const {
    auto a = Cross(up, forward), b = Cross(forward, right), c = Cross(right, up);
    float volume = right.x * a.x + right.y * a.y + right.z * a.z;
    // Of something without depth only its plane counts.
    float area = volume == 0 ? c.Length() : 0;
    if (area > 0) return Placement{right, up, c * (1 / area), origin}.Inverse();
    float part = volume == 0 ? 0 : 1 / volume;
    Placement inverse{Vector3{a.x, b.x, c.x} * part, Vector3{a.y, b.y, c.y} * part, Vector3{a.z, b.z, c.z} * part, {}};
    inverse.origin = inverse.Along(origin) * -1;
    return inverse;
}

Vector3 Placement::Angles() const {
    constexpr float degree = 57.2957795f;
    auto length = [](Vector3 axis) { return std::max(axis.Length(), 1e-20f); };
    auto x = right * (1 / length(right)), y = up * (1 / length(up)), z = forward * (1 / length(forward));
    float tilt = std::asin(std::clamp(-z.y, -1.f, 1.f));
    if (std::abs(z.y) > 0.99999f) return {tilt * degree, std::atan2(-x.z, x.x) * degree, 0};
    return {tilt * degree, std::atan2(z.x, z.z) * degree, std::atan2(x.y, y.y) * degree};
}

}
