#pragma once
#include <optional>
#include <string>
#include <vector>
#include "base/values/list.h"
#include "base/values/vector2.h"
#include "engine/space/vector3.h"

namespace Engine {

// Where one can walk on the battlefield and how high the ground is. One mesh is loaded at a time. Points are (x, z).
// Each spot of it is of a kind, 0 to 63: 63 is ordinary ground, 7 to 17 are places that some may not enter.
class GroundMesh {
public:
    // The data comes from BuildGround. A second mesh, with kinds of its own, answers for ways and points; false, and no
    // mesh, when the data is no good.
    static bool Load(const std::string& data, const std::string& ways = {});
    static void RegisterDebugCallback(void (*callback)(const std::string& message)) { debug = callback; }
    static void Release();
    static bool IsLoaded();

    static float Height(Vector2 point);  // beside the mesh, that of its nearest spot
    static std::optional<Vector3> Trace(Vector3 above, Vector3 below);  // where a fall ends

    // Every border crossed on the way, or its turns only. None when there is no way; never two equal points in a row.
    static List<Vector2> FindPath(Vector2 from, Vector2 to, const std::vector<int>& avoided);
    static List<Vector2> FindCorners(Vector2 from, Vector2 to, const std::vector<int>& avoided);
    static bool IsWalkable(Vector2 point, const std::vector<int>& avoided);

private:
    inline static void (*debug)(const std::string& message) = nullptr;  // hears why there is no mesh
};

}
