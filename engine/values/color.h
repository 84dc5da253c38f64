#pragma once
#include <string_view>

namespace Engine {

// Red, green, blue and opacity, 0 to 1 each.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    bool operator==(const Color&) const = default;
    Color operator*(Color other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
    Color Faded(float opacity) const { return {r, g, b, a * opacity}; }
};

// On the way from one colour to another: the part is 0 at the first.
inline Color Mix(Color a, Color b, float part) {
    return {a.r + (b.r - a.r) * part, a.g + (b.g - a.g) * part, a.b + (b.b - a.b) * part, a.a + (b.a - a.a) * part};
}

// Reads "#RRGGBB", "#RRGGBBAA" or a name from content/style/colors; false leaves the colour as it was.
bool TryParse(std::string_view text, Color& color);

}
