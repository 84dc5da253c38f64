#include "engine/draw/picture.h"
#include <map>
#include "engine/draw/glyph_fields.h"
#include "engine/values/content_lines.h"

namespace Engine {

static Paint ReadPaint(const ContentLine& line) {
    Paint paint;
    paint.top = line.ReadColor("fill", {1, 1, 1, 1});
    paint.bottom = line.ReadColor("to", paint.top);
    paint.edgeColor = line.ReadColor("edge", {0, 0, 0, 1});
    paint.edge = line.Number("width", line.Find("edge") ? 3 : 0);
    paint.round = line.Number("round", 0);
    paint.softness = line.Number("soft", 0);
    paint.glow = line.Number("glow", 0);
    float opacity = line.Number("opacity", 1);
    for (Color* color : {&paint.top, &paint.bottom, &paint.edgeColor}) color->a *= opacity;
    return paint;
}

static Picture::Part ReadPart(const ContentLine& line) {
    Picture::Part part;
    auto& kind = line.words[0];
    size_t next = 1;
    if (kind == "box") part.kind = Picture::Part::Box;
    else {
        part.name = line.Word(next++, "a name");
        if (kind == "symbol") {
            part.kind = Picture::Part::Symbol;
            part.symbol = FindSymbol(part.name);
            if (!part.symbol.font) line.Fail("no font has the symbol '" + part.name.Text() + "'");
        } else if (kind == "picture") part.kind = Picture::Part::Picture;
        else if (kind == "model") {
            part.kind = Picture::Part::Model;
            if (!FindModel(part.name)) line.Fail("no model '" + part.name.Text() + "'");
        } else line.Fail("expected box, symbol, picture or model, not '" + kind + "'");
    }
    part.low = line.Point(next, "the lower left corner");
    part.high = line.Point(next + 1, "the upper right corner");
    part.paint = ReadPaint(line);
    part.turn = line.Number("turn", 0);
    line.CheckNamesRead();
    return part;
}

using Pictures = std::map<std::string, Picture, std::less<>>;

static Pictures ReadPictures() {
    Pictures pictures;
    std::vector<std::pair<ContentLine, String>> inner;  // pictures that others show
    Picture* picture = nullptr;
    for (auto& line : ReadContentLines("pictures")) {
        if (line.isIndented) {
            if (!picture) line.Fail("a part without a picture");
            auto& part = picture->parts.emplace_back(ReadPart(line));
            if (part.kind == Picture::Part::Picture) inner.emplace_back(line, part.name);
            continue;
        }
        picture = &pictures[line.words[0]];
        if (!picture->name.IsNull()) line.Fail("a second picture '" + line.words[0] + "'");
        picture->name = line.words[0];
        picture->size = line.Point(1, "the size");
        picture->stretches = line.words.size() > 2 && line.words[2] == "stretches";
        line.CheckNamesRead();
    }
    for (auto& [line, name] : inner)
        if (!pictures.contains(name.Text())) line.Fail("no picture '" + name.Text() + "'");
    return pictures;
}

static Pictures& AllPictures() {
    static auto pictures = ReadPictures();
    return pictures;
}

void DrawGlyphsAhead() {
    for (bool isBold : {false, true})
        for (auto [letter, last] : {std::pair(U'!', U'~'), std::pair(U'А', U'я')})
            for (auto& font = FindFont("text", isBold); letter <= last; ++letter)
                DrawAhead(font, font.GlyphOf(letter));
    for (auto& [name, picture] : AllPictures())
        for (auto& part : picture.parts)
            if (part.symbol.font) DrawAhead(*part.symbol.font, part.symbol.glyph);
}

const Picture* FindPicture(std::string_view name) {
    auto& pictures = AllPictures();
    auto found = pictures.find(name);
    if (found != pictures.end()) return &found->second;
    if (!FindModel(name)) return nullptr;
    Picture::Part part = {.kind = Picture::Part::Model, .high = {200, 200}, .name = name, .turn = 30};
    return &(pictures[std::string(name)] = {.name = name, .size = {200, 200}, .parts = {part}});
}

// The part's length from the near or the far side, whichever it is closer to.
static float Stretch(float place, float size, float wanted) {
    return place < size / 2 ? place : place > size / 2 ? place + wanted - size : wanted / 2;
}

// Where the parts of a picture lie when it fills a room.
struct Fitting {
    Fitting(const Picture& picture, Vector2 low, Vector2 high)
        : picture(picture), room(high - low),
          scale(picture.stretches ? 1 : std::min(room.x / picture.size.x, room.y / picture.size.y)),
          corner(picture.stretches ? low : low + (room - picture.size * scale) * 0.5f) {}

    Vector2 At(Vector2 point) const {
        if (!picture.stretches) return corner + point * scale;
        return corner + Vector2{Stretch(point.x, picture.size.x, room.x), Stretch(point.y, picture.size.y, room.y)};
    }

    const Picture& picture;
    Vector2 room;
    float scale;
    Vector2 corner;
};

void Painter::Draw(const Picture& picture, Vector2 low, Vector2 high) {
    Fitting fitting(picture, low, high);
    for (auto& part : picture.parts) {
        Vector2 from = fitting.At(part.low), to = fitting.At(part.high);
        Paint paint = part.paint;
        paint.edge *= fitting.scale;
        paint.round *= fitting.scale;
        paint.softness *= fitting.scale;
        Plane before = plane;
        bool isTurned = part.turn && part.kind != Picture::Part::Model;
        if (isTurned && IsCutAway(from, to)) continue;  // else it would show beside the cut
        if (isTurned) SetPlane(plane.Turned((from + to) * 0.5f, part.turn));
        switch (part.kind) {
            case Picture::Part::Box: Box(from, to, paint); break;
            case Picture::Part::Symbol: Symbol(*part.symbol.font, part.symbol.glyph, from, to, paint); break;
            case Picture::Part::Picture: Draw(*FindPicture(part.name), from, to); break;
            case Picture::Part::Model: {
                float pixels = (to.x - from.x) * plane.right.Length();
                Image(models.Find(*FindModel(part.name), part.turn, side, pixels), from, to);
                break;
            }
        }
        if (isTurned) SetPlane(before);
    }
}

void Painter::DrawOutline(const Picture& picture, Vector2 low, Vector2 high, float width, Color color) {
    Fitting fitting(picture, low, high);
    Vector2 margin = {width, width};
    for (auto& part : picture.parts) {
        if (part.paint.softness > 0) continue;  // shadows have no border
        Vector2 from = fitting.At(part.low), to = fitting.At(part.high);
        Paint paint = {.top = color, .edgeColor = color, .round = part.paint.round * fitting.scale + width};
        if (part.kind == Picture::Part::Box) Box(from - margin, to + margin, paint);
        if (part.kind == Picture::Part::Picture) DrawOutline(*FindPicture(part.name), from, to, width, color);
        if (part.kind != Picture::Part::Symbol) continue;
        paint.edge = part.paint.edge * fitting.scale + width;
        Symbol(*part.symbol.font, part.symbol.glyph, from, to, paint);
    }
}

}
