#include "engine/draw/insides.h"
#include <array>
#include <cstddef>

namespace Engine {

Insides::Insides() {
    glGenVertexArrays(1, &layout);
    glGenBuffers(1, &buffer);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(Corner), nullptr);
    glVertexAttribPointer(1, 1, GL_FLOAT, false, sizeof(Corner), (void*)offsetof(Corner, depth));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Corner), (void*)offsetof(Corner, color));
}

Insides::~Insides() {
    glDeleteBuffers(1, &buffer);
    glDeleteVertexArrays(1, &layout);
}

void Insides::Find(std::span<const Quad> stack, float step, const ViewMatrix& view, Vector2 screen) {
    corners.clear();
    for (size_t i = stack.size(); i--;) Add(stack[i], 1 - step * (i + 1.5f), view, screen);
}

static const auto Around = [] {
    std::array<Vector2, 16> ways;
    for (size_t i = 0; i < ways.size(); ++i) {
        float angle = (i + 0.5f) * 6.2831853f / ways.size();
        ways[i] = {std::cos(angle), std::sin(angle)};
    }
    return ways;
}();

// Without its edge, its round corners, and the border that is smooth.
void Insides::Add(const Quad& quad, float depth, const ViewMatrix& view, Vector2 screen) {
    if (quad.top.a < 255 || quad.bottom.a < 255 || quad.isGlyph || quad.isPicture || quad.glow || quad.grey ||
        quad.softness > 0 || quad.sweep < 1)
        return;
    Vector3 middle = view.Project(quad.center);
    auto pixels = [&](Vector3 side) {
        Vector3 way = view.Project(quad.center + side) - middle;
        return std::hypot(way.x * screen.x, way.y * screen.y) / 2;
    };
    float width = pixels(quad.right), height = pixels(quad.up);
    if (std::min(width, height) < 12 || width * height < 1000) return;  // it costs more than it saves
    float margin = quad.edge + 3 * std::max(quad.extent.x / width, quad.extent.y / height);
    float round = std::max(quad.round - margin, 0.f);
    Vector2 inner = quad.extent - Vector2{margin + round, margin + round};
    if (inner.x + round <= 0 || inner.y + round <= 0) return;

    outline.clear();
    for (auto way : Around)
        outline.push_back({std::copysign(inner.x, way.x) + round * way.x, std::copysign(inner.y, way.y) + round * way.y});
    Vector2 across = {std::cos(quad.cutTurn), std::sin(quad.cutTurn)}, along = {-across.y, across.x};
    margin -= quad.edge;
    auto cut = [&](Vector2 axis, float half) {
        float at = axis.x * quad.cutMiddle.x + axis.y * quad.cutMiddle.y;
        CutOff(axis, at + half - margin);
        CutOff(axis * -1, half - margin - at);
    };
    cut(across, quad.cutHalf.x);
    cut(along, quad.cutHalf.y);

    auto corner = [&](Vector2 point) {
        float up = point.y / quad.extent.y, part = std::clamp(up * 0.5f + 0.5f, 0.f, 1.f);
        auto mix = [&](uint8_t low, uint8_t high) { return uint8_t(low + (high - low) * part + 0.5f); };
        Bytes4 color;
        color.r = mix(quad.bottom.r, quad.top.r);
        color.g = mix(quad.bottom.g, quad.top.g);
        color.b = mix(quad.bottom.b, quad.top.b);
        color.a = 255;
        return Corner{quad.center + quad.right * (point.x / quad.extent.x) + quad.up * up, depth, color};
    };
    for (size_t i = 2; i < outline.size(); ++i)
        for (auto point : {outline[0], outline[i - 1], outline[i]}) corners.push_back(corner(point));
}

// What lies farther along the axis.
void Insides::CutOff(Vector2 axis, float limit) {
    rest.clear();
    for (size_t i = 0; i < outline.size(); ++i) {
        Vector2 from = outline[i], to = outline[(i + 1) % outline.size()];
        float before = axis.x * from.x + axis.y * from.y - limit, after = axis.x * to.x + axis.y * to.y - limit;
        if (before <= 0) rest.push_back(from);
        if ((before <= 0) != (after <= 0)) rest.push_back(from + (to - from) * (before / (before - after)));
    }
    outline.swap(rest);
}

void Insides::Draw(const ViewMatrix& view) {
    shader.Use();
    glUniformMatrix4fv(viewPlace, 1, GL_FALSE, view.columns);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    glBufferData(GL_ARRAY_BUFFER, corners.size() * sizeof(Corner), corners.data(), GL_STREAM_DRAW);
    glDrawArrays(GL_TRIANGLES, 0, int(corners.size()));
}

}
