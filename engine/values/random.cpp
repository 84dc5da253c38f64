#include "engine/values/random.h"
#include <random>

namespace Engine {

static std::mt19937 generator{std::random_device()()};

int Random::Range(int low, int high) {
    return low < high ? std::uniform_int_distribution(low, high - 1)(generator) : low;
}

float Random::Range(float low, float high) {
    constexpr auto steps = std::mt19937::max();
    return float(low + (double(high) - low) * generator() / steps);
}

Vector2 Random::InsideUnitCircle() {
    Vector2 point;
    do point = {Range(-1.f, 1.f), Range(-1.f, 1.f)};
    while (point.x * point.x + point.y * point.y > 1);
    return point;
}

void Random::Seed(uint32_t seed) { generator.seed(seed); }

}
