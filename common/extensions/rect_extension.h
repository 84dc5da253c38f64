#pragma once
#include <vector>
#include "base/values/vector2.h"

namespace Kestrova::Client {

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;  // y grows downwards
    bool operator==(const Rect&) const = default;
};

// Cuts and splits a rectangle. `space` is the gap that stays between the pieces.
struct RectExtension {
    struct Cut { Rect piece, rest; };
    static Cut CutFromLeft(Rect rect, float length, int space = 0);
    static Cut CutFromRight(Rect rect, float length, int space = 0);
    static Cut CutFromTop(Rect rect, float length, int space = 0);
    static Cut CutFromBottom(Rect rect, float length, int space = 0);
    static Rect CutBorder(Rect rect, float left, float right, float top, float bottom);
    static Rect CutBorder(Rect rect, Vector2 border) { return CutBorder(rect, border.x, border.x, border.y, border.y); }
    static Rect CutBorder(Rect rect, float border) { return CutBorder(rect, Vector2{border, border}); }

    // A piece for each weight, side by side or one below the other. Widths are whole numbers.
    static std::vector<Rect> SplitHorizontally(Rect rect, const std::vector<int>& weights, int space = 0);
    static std::vector<Rect> SplitVertically(Rect rect, const std::vector<int>& weights, int space = 0);
    static float CalculateWeightsUnit(float length, const std::vector<int>& weights);  // what a weight of 1 gets
    // So many pieces of the same size.
    static std::vector<Rect> SplitHorizontally(Rect rect, int pieces, int space = 0) {
        return SplitHorizontally(rect, std::vector(pieces, 1), space);
    }
    static std::vector<Rect> SplitVertically(Rect rect, int pieces, int space = 0) {
        return SplitVertically(rect, std::vector(pieces, 1), space);
    }

    static Rect Consolidate(Rect a, Rect b);  // the smallest that holds both
};

}
