#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

namespace Kestrova {

// Sums and products of server values are taken in 64 bits and cut to what an int holds.
constexpr int Clamped(int64_t value) {
    return int(std::clamp<int64_t>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

}
