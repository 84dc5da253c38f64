#include "engine/draw/distance_field.h"
#include <algorithm>
#include <cmath>

namespace Engine {

constexpr float Far = 1e10f;

struct Parabola {
    int top;
    float height;
    float from;  // it is the lowest beyond there
    int First() const { return from < 0 ? 0 : int(from) + 1; }
};

// Squared distances along one row or column: the lower envelope of a parabola standing on every cell. What lies beyond
// the reach doesn't count, and of a run of cells on the shape only the ends can be the closest to others.
static void Spread(float* cells, int count, int step, int reach, std::vector<Parabola>& lowest) {
    lowest.clear();
    for (int i = 0; i < count; ++i) {
        float height = cells[i * step];
        if (height > float(reach * reach)) continue;
        if (!height && i && i + 1 < count && !cells[(i - 1) * step] && !cells[(i + 1) * step]) continue;
        float from = -1;
        for (; !lowest.empty(); lowest.pop_back()) {
            auto& before = lowest.back();
            from = (height - before.height) / float(2 * (i - before.top)) + float(i + before.top) / 2;
            if (from > before.from) break;
        }
        lowest.push_back({i, height, lowest.empty() ? -Far : from});
    }
    for (size_t piece = 0; piece < lowest.size(); ++piece) {
        auto [top, height, from] = lowest[piece];
        int end = std::min(count, top + reach + 1);
        if (piece + 1 < lowest.size()) end = std::min(end, lowest[piece + 1].First());
        for (int i = std::max(lowest[piece].First(), top - reach); i < end; ++i)
            cells[i * step] = std::min(cells[i * step], float((i - top) * (i - top)) + height);
    }
}

static void Spread(std::vector<float>& cells, int width, int height, int reach) {
    std::vector<Parabola> lowest;
    for (int x = 0; x < width; ++x) Spread(&cells[x], height, width, reach, lowest);
    for (int y = 0; y < height; ++y) Spread(&cells[y * width], width, 1, reach, lowest);
}

std::vector<uint8_t> DistanceField(const std::vector<uint8_t>& coverage, int width, int height, float reach) {
    std::vector<float> outside(coverage.size()), inside(coverage.size());
    for (size_t i = 0; i < coverage.size(); ++i) {
        if (coverage[i] == 0) outside[i] = Far;
        else if (coverage[i] == 255) inside[i] = Far;
        else {
            float part = 0.5f - coverage[i] / 255.f;  // a half-covered pixel lies on the edge
            (part > 0 ? outside : inside)[i] = part * part;
        }
    }
    int range = int(reach) + 2;
    Spread(outside, width, height, range);
    Spread(inside, width, height, range);
    std::vector<uint8_t> distances(coverage.size());
    for (size_t i = 0; i < coverage.size(); ++i) {
        if (outside[i] > float(range * range)) continue;  // too far to matter
        float distance = outside[i] ? -std::sqrt(outside[i]) : std::sqrt(inside[i]);
        distances[i] = uint8_t(std::clamp(128 + 127 * distance / reach, 0.f, 255.f));
    }
    return distances;
}

}
