#include "engine/draw/distance_field.h"
#include <algorithm>
#include <cmath>

namespace Engine {

constexpr float Far = 1e10f;

// Squared distances along one row or column: the lower envelope of a parabola standing on every cell.
static void Spread(float* cells, int count, int step, std::vector<int>& tops, std::vector<float>& ends,
                   std::vector<float>& heights) {
    for (int i = 0; i < count; ++i) heights[i] = cells[i * step];
    int last = 0;
    tops[0] = 0;
    ends[0] = -Far;
    ends[1] = Far;
    for (int i = 1; i < count; ++i) {
        auto meet = [&](int top) {
            return (heights[i] - heights[top] + float(i * i - top * top)) / float(2 * (i - top));
        };
        while (meet(tops[last]) <= ends[last]) --last;
        ends[last + 1] = meet(tops[last]);
        tops[++last] = i;
        ends[last + 1] = Far;
    }
    for (int i = 0, piece = 0; i < count; ++i) {
        while (ends[piece + 1] < i) ++piece;
        float away = i - tops[piece];
        cells[i * step] = away * away + heights[tops[piece]];
    }
}

static void Spread(std::vector<float>& cells, int width, int height) {
    int longest = std::max(width, height);
    std::vector<int> tops(longest + 1);
    std::vector<float> ends(longest + 2), heights(longest);
    for (int x = 0; x < width; ++x) Spread(&cells[x], height, width, tops, ends, heights);
    for (int y = 0; y < height; ++y) Spread(&cells[y * width], width, 1, tops, ends, heights);
}

std::vector<uint8_t> DistanceField(const std::vector<uint8_t>& coverage, int width, int height, float reach) {
    std::vector<float> outside(coverage.size()), inside(coverage.size());
    for (size_t i = 0; i < coverage.size(); ++i) {
        float part = 0.5f - coverage[i] / 255.f;  // a half-covered pixel lies on the edge
        outside[i] = coverage[i] == 255 ? 0 : coverage[i] == 0 ? Far : std::max(0.f, part) * std::max(0.f, part);
        inside[i] = coverage[i] == 0 ? 0 : coverage[i] == 255 ? Far : std::max(0.f, -part) * std::max(0.f, -part);
    }
    Spread(outside, width, height);
    Spread(inside, width, height);
    std::vector<uint8_t> distances(coverage.size());
    for (size_t i = 0; i < coverage.size(); ++i) {
        float distance = std::sqrt(inside[i]) - std::sqrt(outside[i]);
        distances[i] = uint8_t(std::clamp(128 + 127 * distance / reach, 0.f, 255.f));
    }
    return distances;
}

}
