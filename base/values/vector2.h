#pragma once
#include "base/values/names.h"

namespace Vantrel {

struct Vector2 {
    float x = 0;
    float y = 0;

    bool operator==(const Vector2&) const = default;
    Vector2 operator+(Vector2 other) const { return {x + other.x, y + other.y}; }
    Vector2 operator-(Vector2 other) const { return {x - other.x, y - other.y}; }
    Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
};

// Stands for "no point" in everything that the server sends and receives.
constexpr Vector2 NoPoint = {-10000, -10000};

}
