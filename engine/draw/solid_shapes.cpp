#include "engine/draw/solid_shapes.h"

namespace Engine {

constexpr int Sides = 16;
constexpr float H = 0.5f;

static Vector3 Rim(int side, float radius, float y) {
    float angle = side * 6.2831853f / Sides;
    return {std::cos(angle) * radius, y, std::sin(angle) * radius};
}

void SolidShape::AddFace(std::initializer_list<Vector3> points) {
    auto p = points.begin();
    Vector3 normal = Cross(p[1] - p[0], p[2] - p[0]);
    normal = normal * (1 / normal.Length());
    auto first = corners.size();
    for (auto& point : points) corners.push_back({point, normal});
    for (size_t i = 2; i < points.size(); ++i)
        for (size_t corner : {size_t(0), i - 1, i}) indices.push_back(uint16_t(first + corner));
}

static SolidShape Box() {
    SolidShape shape;
    shape.AddFace({{-H, H, -H}, {-H, H, H}, {H, H, H}, {H, H, -H}});
    shape.AddFace({{-H, -H, -H}, {H, -H, -H}, {H, -H, H}, {-H, -H, H}});
    shape.AddFace({{-H, -H, -H}, {-H, H, -H}, {H, H, -H}, {H, -H, -H}});
    shape.AddFace({{-H, -H, H}, {H, -H, H}, {H, H, H}, {-H, H, H}});
    shape.AddFace({{-H, -H, -H}, {-H, -H, H}, {-H, H, H}, {-H, H, -H}});
    shape.AddFace({{H, -H, -H}, {H, H, -H}, {H, H, H}, {H, -H, H}});
    return shape;
}

static SolidShape Wedge() {
    SolidShape shape;
    shape.AddFace({{-H, -H, -H}, {H, -H, -H}, {H, -H, H}, {-H, -H, H}});
    shape.AddFace({{-H, -H, -H}, {-H, H, -H}, {H, H, -H}, {H, -H, -H}});
    shape.AddFace({{-H, H, -H}, {-H, -H, H}, {H, -H, H}, {H, H, -H}});
    shape.AddFace({{-H, -H, -H}, {-H, -H, H}, {-H, H, -H}});
    shape.AddFace({{H, -H, -H}, {H, H, -H}, {H, -H, H}});
    return shape;
}

// A ring of round surface between two heights, with the normals that make it smooth.
static void AddRing(SolidShape& shape, float lowY, float lowRadius, float highY, float highRadius, bool isSphere) {
    auto first = shape.corners.size();
    for (int side = 0; side <= Sides; ++side)
        for (auto point : {Rim(side, lowRadius, lowY), Rim(side, highRadius, highY)})
            shape.corners.push_back({point, isSphere ? point * 2 : Rim(side, 1, 0)});
    for (int side = 0; side < Sides; ++side)
        for (int corner : {0, 1, 3, 0, 3, 2}) shape.indices.push_back(uint16_t(first + side * 2 + corner));
}

static SolidShape Cylinder() {
    SolidShape shape;
    AddRing(shape, -H, H, H, H, false);
    for (int side = 0; side < Sides; ++side) {
        shape.AddFace({{0, H, 0}, Rim(side + 1, H, H), Rim(side, H, H)});
        shape.AddFace({{0, -H, 0}, Rim(side, H, -H), Rim(side + 1, H, -H)});
    }
    return shape;
}

static SolidShape Sphere() {
    SolidShape shape;
    constexpr int rings = 8;
    for (int ring = 0; ring < rings; ++ring) {
        float low = 3.1415927f * ring / rings, high = 3.1415927f * (ring + 1) / rings;
        AddRing(shape, -std::cos(low) * H, std::sin(low) * H, -std::cos(high) * H, std::sin(high) * H, true);
    }
    return shape;
}

SolidShape ShapeOf(Solid solid) {
    switch (solid) {
        case Solid::Box: return Box();
        case Solid::Cylinder: return Cylinder();
        case Solid::Wedge: return Wedge();
        case Solid::Sphere: return Sphere();
    }
    return {};
}

}
