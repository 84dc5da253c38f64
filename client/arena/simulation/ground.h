#pragma once
#include <cmath>
#include <optional>
#include "base/values/list.h"
#include "base/values/vector2.h"

namespace Kestrova::Client {

inline float Distance(Vector2 a, Vector2 b) { return std::hypot(a.x - b.x, a.y - b.y); }

// The ground of a simulated battle is the walking mesh that is loaded, less the places that squads keep off.
struct Ground {
    static bool IsLoaded();
    static bool IsFree(Vector2 point);
    static List<Vector2> FindWay(Vector2 from, Vector2 to);  // none if there is no way
    static std::optional<float> LengthOfWay(Vector2 from, Vector2 to);
};

}
