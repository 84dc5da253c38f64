#include "engine/draw/painter.h"
#include "engine/draw/text_layout.h"

namespace Engine {

constexpr float Endless = 1e5f;

Plane Plane::Turned(Vector2 about, float degrees) const {
    float angle = degrees * 0.01745329f, c = std::cos(angle), s = std::sin(angle);
    Plane turned = {{}, right * c + up * s, up * c - right * s};
    turned.origin = At(about) - turned.right * about.x - turned.up * about.y;
    return turned;
}

void Painter::SetPlane(const Plane& next) {
    plane = next;
    if (!cuts.empty()) PlaceCut();
}

void Painter::Cut(Vector2 low, Vector2 high) {
    // What an outer rectangle cuts stays cut.
    low = {std::max(low.x, cutLow.x), std::max(low.y, cutLow.y)};
    high = {std::max(low.x, std::min(high.x, cutHigh.x)), std::max(low.y, std::min(high.y, cutHigh.y))};
    cuts.push_back({plane, low, high});
    PlaceCut();
}

void Painter::Uncut() {
    cuts.pop_back();
    PlaceCut();
}

bool Painter::IsCutAway(Vector2 low, Vector2 high) const {
    return high.x <= cutLow.x || low.x >= cutHigh.x || high.y <= cutLow.y || low.y >= cutHigh.y;
}

void Painter::PlaceCut() {
    cutMiddle = {};
    cutHalf = {Endless, Endless};
    cutTurn = 0;
    if (!cuts.empty()) {
        auto& cut = cuts.back();
        auto find = [&](Vector2 point) {
            Vector3 away = cut.plane.At(point) - plane.origin;
            auto along = [&](Vector3 axis) { return Dot(away, axis) / Dot(axis, axis); };
            return Vector2{along(plane.right), along(plane.up)};
        };
        Vector2 middle = (cut.low + cut.high) * 0.5f;
        cutMiddle = find(middle);
        Vector2 right = find({cut.high.x, middle.y}) - cutMiddle, up = find({middle.x, cut.high.y}) - cutMiddle;
        cutHalf = {std::hypot(right.x, right.y), std::hypot(up.x, up.y)};
        cutTurn = std::atan2(right.y, right.x);
    }
    float c = std::abs(std::cos(cutTurn)), s = std::abs(std::sin(cutTurn));
    Vector2 reach = {cutHalf.x * c + cutHalf.y * s, cutHalf.x * s + cutHalf.y * c};
    cutLow = cutMiddle - reach;
    cutHigh = cutMiddle + reach;
}

Quad& Painter::Add(Vector2 low, Vector2 high, const Paint& paint) {
    Quad& quad = quads.emplace_back();
    Vector2 middle = (low + high) * 0.5f;
    quad.extent = (high - low) * 0.5f;
    quad.center = plane.At(middle);
    quad.right = plane.right * quad.extent.x;
    quad.up = plane.up * quad.extent.y;
    quad.round = std::min({paint.round, quad.extent.x, quad.extent.y});
    quad.edge = paint.edge;
    quad.softness = paint.softness;
    quad.cutMiddle = cutMiddle - middle;
    quad.cutHalf = cutHalf;
    quad.hub = sweepHub - middle;
    quad.sweep = sweepPart;
    quad.cutTurn = cutTurn;
    quad.top = paint.top * tint;
    quad.bottom = paint.bottom * tint;
    if (paint.edge > 0) quad.edgeColor = paint.edgeColor * tint;
    quad.grey = Bytes4::Byte(grey);
    quad.glow = Bytes4::Byte(paint.glow);
    return quad;
}

// Some are only there to be touched.
void Painter::Box(Vector2 low, Vector2 high, const Paint& paint) {
    bool isSeen = paint.top.a > 0 || paint.bottom.a > 0 || (paint.edge > 0 && paint.edgeColor.a > 0);
    if (isSeen && tint.a > 0) Add(low, high, paint);
}

void Painter::Glyph(const Font& font, int glyph, Vector2 pen, float size, const Paint& paint) {
    auto& cell = atlas.Find(font, glyph);
    if (cell.IsEmpty()) return;
    Quad& quad = Add(pen + cell.low * size, pen + cell.high * size, paint);
    quad.texels = cell.texels;
    quad.reach = font.Reach() * size;
    quad.edge = std::min(quad.edge, quad.reach * 0.85f);
    quad.isGlyph = 255;
}

void Painter::Symbol(const Font& font, int glyph, Vector2 low, Vector2 high, const Paint& paint) {
    auto& cell = atlas.Find(font, glyph);
    if (cell.IsEmpty()) return;
    Vector2 margin = {font.Reach(), font.Reach()};
    Vector2 from = cell.low + margin, ink = cell.high - margin - from, room = high - low;
    float size = std::min(room.x / ink.x, room.y / ink.y);
    Glyph(font, glyph, (low + high) * 0.5f - (from + ink * 0.5f) * size, size, paint);
}

void Painter::Text(const TextLayout& text, Vector2 corner) {
    // All borders first, so that none lies over a neighbour's letter.
    Paint around = {.top = text.edgeColor, .edgeColor = text.edgeColor, .edge = text.edge};
    if (text.edge > 0)
        for (auto& glyph : text.glyphs) Glyph(*glyph.font, glyph.glyph, corner + glyph.place, glyph.size, around);
    for (auto& glyph : text.glyphs)
        Glyph(*glyph.font, glyph.glyph, corner + glyph.place, glyph.size, Paint::Plain(glyph.color));
}

void Painter::Image(const Texels& texels, Vector2 low, Vector2 high, Color color) {
    Quad& quad = Add(low, high, Paint::Plain(color));
    quad.texels = texels;
    quad.isPicture = 255;
}

void Painter::Line(std::span<const Vector3> points, float width, Vector3 view, const Paint& paint) {
    Plane before = plane;
    for (size_t i = 1; i < points.size(); ++i) {
        Vector3 way = points[i] - points[i - 1], side = Cross(way, view);
        float length = way.Length(), thickness = side.Length();
        if (length <= 0 || thickness <= 0) continue;
        SetPlane({points[i - 1], way * (1 / length), side * (1 / thickness)});
        Box({-width / 2, -width / 2}, {length + width / 2, width / 2}, paint);  // the round ends meet
    }
    SetPlane(before);
}

// It lies flat below whoever leans. Below one who has fallen it follows his height instead of what points up now.
void Painter::Shade(const Model& model, const Placement& place) {
    if (model.shadeWidth <= 0) return;
    auto flat = [](Vector3 way) { return Vector3{way.x, 0, way.z}; };
    Vector3 side = flat(place.right), ahead = flat(place.forward), height = flat(place.up);
    auto& steep = side.Length() < ahead.Length() ? side : ahead;
    if (steep.Length() < height.Length()) steep = height;
    Vector2 half = {model.shadeWidth / 2, model.shadeLength / 2};
    float small = std::min(half.x, half.y);
    float left = std::clamp(1 + place.origin.y / 10, 0.f, 1.f);  // of who sinks into the ground
    Vector3 middle = flat(place.origin) + height * small;
    SetPlane({middle + Vector3{small * 0.15f, 0, small * -0.25f}, side, ahead});
    Box(half * -1, half,
        {.top = {0.1f, 0.16f, 0.12f, 0.38f * left}, .round = small * 0.8f, .softness = small * 0.35f});
}

}
