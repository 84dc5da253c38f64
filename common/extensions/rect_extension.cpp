#include "common/extensions/rect_extension.h"
#include <algorithm>
#include <cmath>
#include <numeric>

namespace Kestrova::Client {

using Cut = RectExtension::Cut;

Cut RectExtension::CutFromLeft(Rect r, float length, int space) {
    return {{r.x, r.y, length, r.height}, {r.x + length + space, r.y, r.width - length - space, r.height}};
}
Cut RectExtension::CutFromRight(Rect r, float length, int space) {
    return {{r.x + r.width - length, r.y, length, r.height}, {r.x, r.y, r.width - length - space, r.height}};
}
Cut RectExtension::CutFromTop(Rect r, float length, int space) {
    return {{r.x, r.y, r.width, length}, {r.x, r.y + length + space, r.width, r.height - length - space}};
}
Cut RectExtension::CutFromBottom(Rect r, float length, int space) {
    return {{r.x, r.y + r.height - length, r.width, length}, {r.x, r.y, r.width, r.height - length - space}};
}

Rect RectExtension::CutBorder(Rect r, float left, float right, float top, float bottom) {
    return {r.x + left, r.y + top, r.width - left - right, r.height - top - bottom};
}

float RectExtension::CalculateWeightsUnit(float length, const std::vector<int>& weights) {
    return length / std::accumulate(weights.begin(), weights.end(), 0);
}

std::vector<Rect> RectExtension::SplitHorizontally(Rect r, const std::vector<int>& weights, int space) {
    std::vector<Rect> pieces;
    float unit = CalculateWeightsUnit(r.width, weights);
    for (int weight : weights) {
        float width = std::trunc(unit * weight);
        pieces.push_back({r.x, r.y, width - space, r.height});
        r.x += width;
    }
    if (!pieces.empty()) pieces.back().width += space;
    return pieces;
}

std::vector<Rect> RectExtension::SplitVertically(Rect r, const std::vector<int>& weights, int space) {
    std::vector<Rect> pieces;
    float unit = CalculateWeightsUnit(r.height, weights);
    for (int weight : weights) {
        pieces.push_back({r.x, r.y, r.width, unit * weight - space});
        r.y += unit * weight;
    }
    if (!pieces.empty()) pieces.back().height += space;
    return pieces;
}

Rect RectExtension::Consolidate(Rect a, Rect b) {
    float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.x + a.width, b.x + b.width) - x, std::max(a.y + a.height, b.y + b.height) - y};
}

}
