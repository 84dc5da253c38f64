#pragma once
#include <algorithm>
#include <cstdint>
#include "base/values/names.h"
#include "base/values/vector2.h"
#include "engine/space/vector3.h"
#include "engine/values/color.h"

namespace Engine {

// A colour as the graphics processor reads it.
struct Bytes4 {
    uint8_t r = 0, g = 0, b = 0, a = 0;
    Bytes4() = default;
    Bytes4(Color color) : r(Byte(color.r)), g(Byte(color.g)), b(Byte(color.b)), a(Byte(color.a)) {}
    static uint8_t Byte(float part) { return uint8_t(std::min(std::max(0.f, part), 1.f) * 255 + 0.5f); }
};

// A part of the atlas, in 65536ths of its size.
struct Texels {
    uint16_t left = 0, bottom = 0, right = 0, top = 0;
};

// Everything that the processor needs to draw one shape, glyph or picture: content/shaders/quads.vert reads it.
struct Quad {
    Vector3 center, right, up;      // right and up reach from the centre to the sides
    Vector2 extent;                 // half its size, in the units of what follows
    float round = 0, edge = 0, softness = 0, reach = 0;
    Vector2 cutMiddle, cutHalf;     // the rectangle in which it shows
    Vector2 hub;                    // of the sweep
    float sweep = 1;                // the part of a clockwise turn that shows, from the top on
    float cutTurn = 0;              // of that rectangle, counter-clockwise in radians
    Texels texels;
    Bytes4 top, bottom, edgeColor;
    uint8_t isGlyph = 0, isPicture = 0, grey = 0, glow = 0;  // 0 to 255
};

}
