#pragma once
#include <cstdint>
#include <vector>

namespace Engine {

// Turns a picture of a shape (0 outside, 255 inside, between on its edge) into distances to that edge:
// 128 on it, 255 `reach` pixels inside, 0 as far outside.
std::vector<uint8_t> DistanceField(const std::vector<uint8_t>& coverage, int width, int height, float reach);

}
