#include "client/arena/controllers/recast_lib.h"
#include "base/log/log.h"
#include "engine/navigation/ground_mesh.h"
#include "engine/scenes/resources.h"

namespace Kestrova::Client {

static std::vector<int> NumbersOf(const std::vector<Area>& areas) {
    std::vector<int> numbers;
    for (auto area : areas) numbers.push_back(int(area));
    return numbers;
}

RecastLib::RecastLib() {
    GroundMesh::RegisterDebugCallback([](const std::string& message) { Log::Debug("[recast][native] " + message); });
}

static String DataOf(const String& name) { return Resources::Text("navigation/" + name.Text()); }

bool RecastLib::LoadNavmeshOnDataShell(const String& nameNavmesh) {
    Log::Debug("[LoadNavmeshOnDataShell] " + nameNavmesh);
    auto data = DataOf(nameNavmesh);
    return !data.IsNull() && GroundMesh::Load(data);
}

bool RecastLib::LoadNavmeshOnDataTutorialShell(const String& nameNavmesh) {
    Log::Debug("[LoadNavmeshOnDataTutorialShell] " + nameNavmesh);
    auto data = DataOf(nameNavmesh), ways = DataOf(nameNavmesh + "_tutorial");
    return !data.IsNull() && !ways.IsNull() && GroundMesh::Load(data, ways);
}

float RecastLib::GetHeightShell(float x, float z) { return GroundMesh::Height({x, z}); }
void RecastLib::ReleaseShell() { GroundMesh::Release(); }

List<Vector2> RecastLib::FindWithExcludesAreasShell(Vector2 source, Vector2 target, const std::vector<Area>& excluded) {
    return GroundMesh::FindPath(source, target, NumbersOf(excluded));
}
List<Vector2> RecastLib::GetStraightPath(Vector2 source, Vector2 target, const std::vector<Area>& excluded) {
    return GroundMesh::FindCorners(source, target, NumbersOf(excluded));
}
bool RecastLib::IsPointExistShell(float x, float y, const std::vector<Area>& excluded) {
    return GroundMesh::IsWalkable({x, y}, NumbersOf(excluded));
}

}
