#include "engine/draw/picture.h"
#include <unordered_map>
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

static std::unordered_map<std::string, Picture> ReadPictures() {
    std::unordered_map<std::string, Picture> pictures;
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

const Picture* FindPicture(std::string_view name) {
    static const auto pictures = ReadPictures();
    auto found = pictures.find(std::string(name));
    return found == pictures.end() ? nullptr : &found->second;
}

// The part's length from the near or the far side, whichever it is closer to.
static float Stretch(float place, float size, float wanted) {
    return place < size / 2 ? place : place > size / 2 ? place + wanted - size : wanted / 2;
}

void Painter::Draw(const Picture& picture, Vector2 low, Vector2 high) {
    Vector2 room = high - low;
    float scale = picture.stretches ? 1 : std::min(room.x / picture.size.x, room.y / picture.size.y);
    Vector2 corner = picture.stretches ? low : low + (room - picture.size * scale) * 0.5f;
    auto place = [&](Vector2 point) {
        if (!picture.stretches) return corner + point * scale;
        return corner + Vector2{Stretch(point.x, picture.size.x, room.x), Stretch(point.y, picture.size.y, room.y)};
    };
    for (auto& part : picture.parts) {
        Vector2 from = place(part.low), to = place(part.high);
        Paint paint = part.paint;
        paint.edge *= scale;
        paint.round *= scale;
        paint.softness *= scale;
        Plane before = plane;
        if (part.turn && part.kind != Picture::Part::Model) SetPlane(plane.Turned((from + to) * 0.5f, part.turn));
        if (part.kind == Picture::Part::Box) Box(from, to, paint);
        else if (part.kind == Picture::Part::Symbol) Symbol(*part.symbol.font, part.symbol.glyph, from, to, paint);
        else if (part.kind == Picture::Part::Picture) Draw(*FindPicture(part.name), from, to);
        else Image(models.Find(*FindModel(part.name), part.turn, side), from, to);
        if (part.turn && part.kind != Picture::Part::Model) SetPlane(before);
    }
}

}
