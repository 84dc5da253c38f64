#include "client/arena/simulation/ground.h"
#include "client/arena/controllers/recast_lib.h"
#include "engine/navigation/ground_mesh.h"

namespace Kestrova::Client {

static const std::vector<Area> excludeZones = {
    Area::NotWalk,  Area::NotWalk0, Area::NotWalk1, Area::NotWalk2, Area::NotWalk3, Area::NotWalk4,
    Area::NotWalk5, Area::NotWalk6, Area::NotWalk7, Area::NotWalk8, Area::NotWalk9};

bool Ground::IsLoaded() { return GroundMesh::IsLoaded(); }
bool Ground::IsFree(Vector2 point) { return RecastLib::IsPointExistShell(point.x, point.y, excludeZones); }

List<Vector2> Ground::FindWay(Vector2 from, Vector2 to) {
    return RecastLib::FindWithExcludesAreasShell(from, to, excludeZones);
}

std::optional<float> Ground::LengthOfWay(Vector2 from, Vector2 to) {
    auto way = RecastLib::GetStraightPath(from, to, excludeZones);
    if (way.IsNull()) return {};
    float length = 0;
    for (int i = 1; i < way.Count(); ++i) length += Distance(way[i - 1], way[i]);
    return length;
}

}
