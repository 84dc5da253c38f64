#include "engine/space/rotation.h"
#include <algorithm>
#include <numbers>
#include "engine/space/placement.h"

namespace Engine {

static constexpr float Degree = std::numbers::pi_v<float> / 180;

Rotation Rotation::About(Vector3 axis, float angle) {
    float half = angle * Degree / 2;
    Vector3 part = Unit(axis) * std::sin(half);
    return {part.x, part.y, part.z, std::cos(half)};
}

Rotation Rotation::FromAngles(Vector3 angles) {
    auto heading = About({0, 1, 0}, angles.y);
    if (angles.x == 0 && angles.z == 0) return heading;
    return heading * About({1, 0, 0}, angles.x) * About({0, 0, 1}, angles.z);
}

Rotation Rotation::LookAlong(Vector3 forward, Vector3 up) {
    Vector3 ahead = Unit(forward);
    if (ahead == Vector3()) return {};
    Vector3 right = Unit(Cross(up, ahead));
    float heading = std::atan2(ahead.x, ahead.z) / Degree;
    float pitch = -std::asin(std::clamp(ahead.y, -1.0f, 1.0f)) / Degree;
    Rotation level = FromAngles({pitch, heading, 0});
    if (right == Vector3()) return level;
    Vector3 levelRight = level * Vector3{1, 0, 0}, levelUp = level * Vector3{0, 1, 0};
    return level * About({0, 0, 1}, std::atan2(Dot(right, levelUp), Dot(right, levelRight)) / Degree);
}

Vector3 Rotation::Angles() const {
    auto angles = Placement{*this * Vector3{1, 0, 0}, *this * Vector3{0, 1, 0}, *this * Vector3{0, 0, 1}, {}}.Angles();
    return {TurnedIntoCircle(angles.x), TurnedIntoCircle(angles.y), TurnedIntoCircle(angles.z)};
}

Rotation Rotation::operator*(Rotation b) const {
    return {w * b.x + x * b.w + y * b.z - z * b.y, w * b.y - x * b.z + y * b.w + z * b.x,
            w * b.z + x * b.y - y * b.x + z * b.w, w * b.w - x * b.x - y * b.y - z * b.z};
}

Vector3 Rotation::operator*(Vector3 point) const {
    Vector3 axis = {x, y, z}, twice = Cross(axis, point) * 2;
    return point + twice * w + Cross(axis, twice);
}

Rotation Mix(Rotation from, Rotation to, float share) {
    float likeness = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
    float sign = likeness < 0 ? -1.0f : 1.0f;
    float angle = std::acos(std::min(1.0f, likeness * sign));
    float a = 1 - share, b = share;
    if (angle > 0.001f) {
        a = std::sin(a * angle) / std::sin(angle);
        b = std::sin(b * angle) / std::sin(angle);
    }
    b *= sign;
    Rotation mixed = {from.x * a + to.x * b, from.y * a + to.y * b, from.z * a + to.z * b, from.w * a + to.w * b};
    float length = std::sqrt(mixed.x * mixed.x + mixed.y * mixed.y + mixed.z * mixed.z + mixed.w * mixed.w);
    return {mixed.x / length, mixed.y / length, mixed.z / length, mixed.w / length};
}

float TurnedIntoCircle(float angle) {
    float turned = std::fmod(angle, 360.0f);
    if (turned < 0) turned += 360;
    return turned >= 360 ? 0 : turned;
}

}
