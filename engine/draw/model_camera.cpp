#include "engine/draw/model_camera.h"
#include <algorithm>

namespace Engine {

ViewMatrix ViewOf(const Model& model, const Placement& place) {
    auto camera = Placement::Of({}, {24, 0, 0}, {1, 1, 1});
    Vector3 low = {1e9f, 1e9f, 1e9f}, high = {-1e9f, -1e9f, -1e9f};
    for (auto& part : model.parts)
        for (int corner = 0; corner < 8; ++corner) {
            Vector3 inside = {corner & 1 ? .5f : -.5f, corner & 2 ? .5f : -.5f, corner & 4 ? .5f : -.5f};
            Vector3 point = (place * part.place).At(inside);
            Vector3 seen = {Dot(point, camera.right), Dot(point, camera.up), Dot(point, camera.forward)};
            low = {std::min(low.x, seen.x), std::min(low.y, seen.y), std::min(low.z, seen.z)};
            high = {std::max(high.x, seen.x), std::max(high.y, seen.y), std::max(high.z, seen.z)};
        }
    float scale = 1.96f / std::max(high.x - low.x, high.y - low.y), depth = 1.9f / (high.z - low.z);
    Vector3 r = camera.right * scale, u = camera.up * scale, f = camera.forward * depth, middle = (low + high) * 0.5f;
    return {{r.x, u.x, f.x, 0, r.y, u.y, f.y, 0, r.z, u.z, f.z, 0,
             -middle.x * scale, -middle.y * scale, -middle.z * depth, 1}};
}

}
