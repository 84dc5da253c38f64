#include "engine/navigation/ground_mesh.h"
#include <cstring>
#include <memory>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include "engine/navigation/ground_kinds.h"

namespace Engine {

namespace {

constexpr float AnyHeight = 10000;

struct Mesh {
    std::unique_ptr<dtNavMesh, decltype(&dtFreeNavMesh)> mesh{dtAllocNavMesh(), dtFreeNavMesh};
    std::unique_ptr<dtNavMeshQuery, decltype(&dtFreeNavMeshQuery)> query{dtAllocNavMeshQuery(), dtFreeNavMeshQuery};

    bool Read(const std::string& data) {
        dtMeshHeader header;
        if (data.size() < sizeof header) return false;
        std::memcpy(&header, data.data(), sizeof header);
        if (header.magic != DT_NAVMESH_MAGIC || header.version != DT_NAVMESH_VERSION) return false;
        auto* copy = static_cast<unsigned char*>(dtAlloc(data.size(), DT_ALLOC_PERM));
        std::memcpy(copy, data.data(), data.size());
        if (dtStatusFailed(mesh->init(copy, int(data.size()), DT_TILE_FREE_DATA))) {
            dtFree(copy);
            return false;
        }
        FindLevel();
        return dtStatusSucceed(query->init(mesh.get(), 4096));
    }

    std::optional<float> level;  // of a ground without hills: to ask the mesh costs more than all else of a walk

private:
    void FindLevel() {
        auto& tile = *std::as_const(*mesh).getTile(0);
        float low = tile.header->bmax[1], high = tile.header->bmin[1];
        for (auto [points, count] : {std::pair(tile.verts, tile.header->vertCount),
                                     std::pair(tile.detailVerts, tile.header->detailVertCount)})
            for (int i = 0; i < count; ++i) {
                low = std::min(low, points[i * 3 + 1]);
                high = std::max(high, points[i * 3 + 1]);
            }
        if (low == high) level = low;
    }
};

std::unique_ptr<Mesh> heights, ways;

dtQueryFilter Avoiding(const std::vector<int>& kinds) {
    dtQueryFilter filter;
    unsigned short excluded = 0;
    for (int kind : kinds) excluded |= FlagOfKind(kind);
    filter.setExcludeFlags(excluded);
    return filter;
}

struct Spot {
    dtPolyRef polygon = 0;
    float point[3] = {};
};

Spot Nearest(const Mesh& mesh, Vector2 point, float reach, const dtQueryFilter& filter) {
    float center[3] = {point.x, 0, point.y}, extents[3] = {reach, AnyHeight, reach};
    Spot spot;
    mesh.query->findNearestPoly(center, extents, &filter, &spot.polygon, spot.point);
    return spot;
}

List<Vector2> Find(Vector2 from, Vector2 to, const std::vector<int>& avoided, int options) {
    if (!ways) return nullptr;
    auto filter = Avoiding(avoided);
    constexpr float Reach = 5;  // an end may lie a little beside the ground
    auto begin = Nearest(*ways, from, Reach, filter), end = Nearest(*ways, to, Reach, filter);
    if (!begin.polygon || !end.polygon) return nullptr;
    constexpr int Most = 512;
    dtPolyRef polygons[Most];
    int count = 0;
    auto& query = *ways->query;
    auto status = query.findPath(begin.polygon, end.polygon, begin.point, end.point, &filter, polygons, &count, Most);
    if (dtStatusFailed(status) || dtStatusDetail(status, DT_PARTIAL_RESULT) || count == 0) return nullptr;
    float points[Most * 3];
    int corners = 0;
    query.findStraightPath(begin.point, end.point, polygons, count, points, nullptr, nullptr, &corners, Most, options);
    List<Vector2> path;
    for (int i = 0; i < corners; ++i) {
        Vector2 point = {points[i * 3], points[i * 3 + 2]};
        auto isSame = [&](Vector2 last) { return std::abs(last.x - point.x) + std::abs(last.y - point.y) < 0.01f; };
        if (path.IsEmpty() || !isSame(path.Last())) path.Add(point);
    }
    return path.IsEmpty() ? List<Vector2>(nullptr) : path;
}

}

bool GroundMesh::Load(const std::string& data, const std::string& wayData) {
    Release();
    auto mesh = std::make_unique<Mesh>(), wayMesh = std::make_unique<Mesh>();
    if (!mesh->Read(data) || !wayMesh->Read(wayData.empty() ? data : wayData)) {
        if (debug) debug("these data hold no mesh");
        return false;
    }
    heights = std::move(mesh);
    ways = std::move(wayMesh);
    return true;
}

void GroundMesh::Release() {
    heights = nullptr;
    ways = nullptr;
}

bool GroundMesh::IsLoaded() { return heights != nullptr; }

float GroundMesh::Height(Vector2 point) {
    if (!heights) return 0;
    if (heights->level) return *heights->level;
    for (float reach : {0.5f, 10.f, 1000.f}) {
        auto spot = Nearest(*heights, point, reach, {});
        if (!spot.polygon) continue;
        float place[3] = {point.x, spot.point[1], point.y}, height = spot.point[1];
        heights->query->getPolyHeight(spot.polygon, place, &height);
        return height;
    }
    return 0;
}

std::optional<Vector3> GroundMesh::Trace(Vector3 above, Vector3 below) {
    if (!IsWalkable({below.x, below.z}, {})) return {};
    float height = Height({below.x, below.z});
    if (height > above.y || height < below.y) return {};
    return Vector3{below.x, height, below.z};
}

List<Vector2> GroundMesh::FindPath(Vector2 from, Vector2 to, const std::vector<int>& avoided) {
    return Find(from, to, avoided, DT_STRAIGHTPATH_ALL_CROSSINGS);
}

List<Vector2> GroundMesh::FindCorners(Vector2 from, Vector2 to, const std::vector<int>& avoided) {
    return Find(from, to, avoided, 0);
}

bool GroundMesh::IsWalkable(Vector2 point, const std::vector<int>& avoided) {
    if (!ways) return false;
    auto spot = Nearest(*ways, point, 0.5f, Avoiding(avoided));
    return spot.polygon && std::abs(spot.point[0] - point.x) + std::abs(spot.point[2] - point.y) < 0.1f;
}

}
