#include "engine/navigation/build_ground.h"
#include <algorithm>
#include <memory>
#include <vector>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>
#include "base/values/exceptions.h"
#include "engine/navigation/ground_kinds.h"
#include "engine/values/content_lines.h"

namespace Engine {

namespace {

constexpr float Cell = 0.5f, CellHeight = 0.1f;  // how finely the ground is measured
constexpr float Climb = 2;

struct Mark {
    Vector2 low, high;
    int kind;  // 0: a gap
};

struct Ground {
    std::vector<float> points;
    std::vector<int> triangles;
    std::vector<Mark> marks;

    void Add(Vector2 low, Vector2 high, float nearHeight, float farHeight) {
        int first = int(points.size() / 3);
        points.insert(points.end(), {low.x, nearHeight, low.y, high.x, nearHeight, low.y,
                                     high.x, farHeight, high.y, low.x, farHeight, high.y});
        for (int corner : {0, 2, 1, 0, 3, 2}) triangles.push_back(first + corner);
    }

    void AddTurned() {
        int count = int(points.size()), first = count / 3;
        for (int i = 0; i < count; ++i) points.push_back(i % 3 == 1 ? points[i] : -points[i]);
        for (int i = 0, all = int(triangles.size()); i < all; ++i) triangles.push_back(triangles[i] + first);
        for (size_t i = 0, all = marks.size(); i < all; ++i)
            marks.push_back({marks[i].high * -1, marks[i].low * -1, marks[i].kind});
    }
};

Ground Read(std::string_view text, const std::string& place) {
    Ground ground;
    for (auto& line : ReadContentLines(text, place)) {
        auto& what = line.words[0];
        if (what == "turned") {
            ground.AddTurned();
            continue;
        }
        size_t corner = what == "kind" ? 2 : 1;
        auto low = line.Point(corner, "the first corner"), high = line.Point(corner + 1, "the second corner");
        if (low.x >= high.x || low.y >= high.y) line.Fail("the second corner lies beyond the first, both ways");
        float height = line.Number("height", 0);
        if (what == "ground") ground.Add(low, high, height, height);
        else if (what == "slope") ground.Add(low, high, height, line.Number("to", height));
        else if (what == "gap") ground.marks.push_back({low, high, 0});
        else if (what == "kind") {
            int kind = int(line.Numbers(1, "the kind", 1)[0]);
            if (!FlagOfKind(kind)) line.Fail("a kind is a number from 7 to 17, or 63");
            ground.marks.push_back({low, high, kind});
        } else line.Fail("'" + what + "' is none of ground, slope, kind, gap, turned");
        line.CheckNamesRead();
    }
    if (ground.triangles.empty()) throw FormatException(place + " has no ground");
    return ground;
}

template <class T> using Owned = std::unique_ptr<T, void (*)(T*)>;

void Check(bool isWell, const std::string& place) {
    if (!isWell) throw OperationException(place + ": no mesh could be made of this ground");
}

rcConfig Measures(const Ground& ground) {
    rcConfig config{};
    config.cs = Cell;
    config.ch = CellHeight;
    config.walkableSlopeAngle = 60;
    config.walkableHeight = 20;
    config.walkableClimb = int(Climb / CellHeight);
    config.maxEdgeLen = 40;
    config.maxSimplificationError = 1;
    config.minRegionArea = 8;
    config.mergeRegionArea = 20;
    config.maxVertsPerPoly = DT_VERTS_PER_POLYGON;
    config.detailSampleDist = 6 * Cell;
    config.detailSampleMaxError = CellHeight;
    rcCalcBounds(ground.points.data(), int(ground.points.size() / 3), config.bmin, config.bmax);
    config.bmin[1] -= 1;
    config.bmax[1] += 5;
    rcCalcGridSize(config.bmin, config.bmax, config.cs, &config.width, &config.height);
    return config;
}

// All places to stand on, each with its kind.
Owned<rcCompactHeightfield> FindCells(const Ground& ground, const rcConfig& config, rcContext& context,
                                      const std::string& place) {
    int pointCount = int(ground.points.size() / 3), triangleCount = int(ground.triangles.size() / 3);
    const float* points = ground.points.data();
    const int* triangles = ground.triangles.data();
    std::vector<unsigned char> areas(triangleCount, 0);
    rcMarkWalkableTriangles(&context, config.walkableSlopeAngle, points, pointCount, triangles, triangleCount,
                            areas.data());
    Owned<rcHeightfield> solid(rcAllocHeightfield(), rcFreeHeightField);
    Check(rcCreateHeightfield(&context, *solid, config.width, config.height, config.bmin, config.bmax, Cell,
                              CellHeight), place);
    Check(rcRasterizeTriangles(&context, points, pointCount, triangles, areas.data(), triangleCount, *solid,
                               config.walkableClimb), place);
    Owned<rcCompactHeightfield> cells(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
    Check(rcBuildCompactHeightfield(&context, config.walkableHeight, config.walkableClimb, *solid, *cells), place);
    for (auto& mark : ground.marks) {
        float low[3] = {mark.low.x, config.bmin[1], mark.low.y}, high[3] = {mark.high.x, config.bmax[1], mark.high.y};
        rcMarkBoxArea(&context, low, high, (unsigned char)mark.kind, *cells);
    }
    return cells;
}

std::string Pack(const rcPolyMesh& mesh, const rcPolyMeshDetail& detail, const std::string& place) {
    dtNavMeshCreateParams result{};
    result.verts = mesh.verts;
    result.vertCount = mesh.nverts;
    result.polys = mesh.polys;
    result.polyAreas = mesh.areas;
    result.polyFlags = mesh.flags;
    result.polyCount = mesh.npolys;
    result.nvp = mesh.nvp;
    result.detailMeshes = detail.meshes;
    result.detailVerts = detail.verts;
    result.detailVertsCount = detail.nverts;
    result.detailTris = detail.tris;
    result.detailTriCount = detail.ntris;
    result.walkableHeight = 2;
    result.walkableClimb = Climb;
    std::copy(mesh.bmin, mesh.bmin + 3, result.bmin);
    std::copy(mesh.bmax, mesh.bmax + 3, result.bmax);
    result.cs = Cell;
    result.ch = CellHeight;
    result.buildBvTree = true;
    unsigned char* data = nullptr;
    int size = 0;
    Check(dtCreateNavMeshData(&result, &data, &size), place);
    std::string bytes(reinterpret_cast<char*>(data), size);
    dtFree(data);
    return bytes;
}

}

// The ground becomes cells, these regions with an outline, and the outlines polygons.
std::string BuildGround(std::string_view text, const std::string& place) {
    auto ground = Read(text, place);
    auto config = Measures(ground);
    rcContext context(false);
    auto cells = FindCells(ground, config, context, place);
    Check(rcBuildDistanceField(&context, *cells), place);
    Check(rcBuildRegions(&context, *cells, 0, config.minRegionArea, config.mergeRegionArea), place);

    Owned<rcContourSet> outlines(rcAllocContourSet(), rcFreeContourSet);
    Check(rcBuildContours(&context, *cells, config.maxSimplificationError, config.maxEdgeLen, *outlines), place);
    Owned<rcPolyMesh> mesh(rcAllocPolyMesh(), rcFreePolyMesh);
    Check(rcBuildPolyMesh(&context, *outlines, config.maxVertsPerPoly, *mesh), place);
    for (int i = 0; i < mesh->npolys; ++i) mesh->flags[i] = FlagOfKind(mesh->areas[i]);

    Owned<rcPolyMeshDetail> detail(rcAllocPolyMeshDetail(), rcFreePolyMeshDetail);
    Check(rcBuildPolyMeshDetail(&context, *mesh, *cells, config.detailSampleDist, config.detailSampleMaxError,
                                *detail), place);
    return Pack(*mesh, *detail, place);
}

}
