#pragma once
#include <cstdint>
#include "base/values/vector2.h"

namespace Engine {

// Chance, from one generator for the whole game. It starts differently each time, unless a test seeds it.
class Random {
public:
    static int Range(int low, int high);        // from low to high - 1; low when there is nothing between
    static float Range(float low, float high);  // both ends included
    static Vector2 InsideUnitCircle();
    static void Seed(uint32_t seed);
};

}
