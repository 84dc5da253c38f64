#include "engine/draw/effect.h"
#include <algorithm>
#include <unordered_map>
#include "base/text/number.h"
#include "engine/values/content_lines.h"

namespace Engine {

// "3" or "3..5"
static Range ReadRange(const ContentLine& line, std::string_view name, Range otherwise) {
    auto text = line.Find(name);
    if (!text) return otherwise;
    auto dots = text->find("..");
    auto low = ToNumber<float>(text->substr(0, dots));
    auto high = dots == std::string::npos ? low : ToNumber<float>(text->substr(dots + 2));
    if (!low || !high) line.Fail("'" + *text + "' is no range for " + std::string(name));
    return {*low, *high};
}

static Effect::Kind ReadKind(const ContentLine& line) {
    Effect::Kind kind = {};
    auto& what = line.words[0];
    kind.isBurst = what == "burst";
    kind.isTrail = what == "trail";
    if (!kind.isBurst && !kind.isTrail && what != "stream")
        line.Fail("expected burst, stream or trail, not '" + what + "'");
    kind.count = line.Numbers(1, "the count", 1)[0];
    kind.life = ReadRange(line, "life", {1, 1});
    kind.size = ReadRange(line, "size", {4, 4});
    kind.speed = ReadRange(line, "speed", {0, 0});
    kind.growth = line.Number("to", 1);
    kind.spread = line.Number("spread", 20) * 0.01745329f;
    kind.area = line.Number("area", 0);
    kind.length = line.Number("length", 0);
    kind.rise = line.Number("rise", 0);
    kind.spin = line.Number("spin", 0);
    kind.glow = line.Number("glow", 0);
    kind.bar = line.Number("bar", 0);
    float opacity = line.Number("opacity", 1);
    kind.color = line.ReadColor("color", {}).Faded(opacity);
    kind.end = line.Find("end") ? line.ReadColor("end", {}).Faded(opacity) : kind.color;
    if (auto symbol = line.Find("symbol")) {
        kind.symbol = FindSymbol(*symbol);
        if (!kind.symbol.font) line.Fail("no font has the symbol '" + *symbol + "'");
    }
    return kind;
}

bool Effect::LeavesTrail() const {
    return std::any_of(kinds.begin(), kinds.end(), [](auto& kind) { return kind.isTrail; });
}

static std::unordered_map<std::string, Effect> ReadEffects() {
    std::unordered_map<std::string, Effect> effects;
    std::vector<Effect*> alike;
    float nearer = 0;
    for (auto& line : ReadContentLines("effects")) {
        if (!line.isIndented) {
            alike.clear();
            nearer = line.Number("nearer", 0);
            for (auto& name : line.words) {
                alike.push_back(&effects[name]);
                if (!alike.back()->name.IsNull()) line.Fail("a second effect '" + name + "'");
                alike.back()->name = name;
            }
        } else if (!alike.empty()) {
            auto kind = ReadKind(line);
            kind.nearer = nearer;
            for (auto* effect : alike) effect->kinds.push_back(kind);
        } else line.Fail("particles without an effect");
        line.CheckNamesRead();
    }
    return effects;
}

const Effect* FindEffect(std::string_view name) {
    static const auto effects = ReadEffects();
    auto found = effects.find(std::string(name));
    return found == effects.end() ? nullptr : &found->second;
}

// 0 to 1, always the same for the same particle and purpose.
static float Chance(uint32_t particle, uint32_t purpose) {
    uint32_t mix = particle * 747796405u + purpose * 2891336453u + 12345u;
    mix = ((mix >> ((mix >> 28) + 4)) ^ mix) * 277803737u;
    return float((mix >> 8) & 0xffff) / 65536;
}

using Way = std::span<const Station>::iterator;

// Where its source was before it reached the next station. It turns too little between two of them to matter.
static Placement PlaceAt(float time, Way next, const EffectState& state) {
    if (next == state.way.end()) return state.place;
    Placement place = next->place;
    if (next == state.way.begin()) return place;
    auto& last = next[-1];
    float part = (time - last.time) / (next->time - last.time);
    place.origin = last.place.origin + (place.origin - last.place.origin) * part;
    return place;
}

static bool StoodBefore(Way next, const EffectState& state) {
    constexpr float LeastPace = 1;
    if (next == state.way.end() || next == state.way.begin()) return true;
    auto& last = next[-1];
    return (next->place.origin - last.place.origin).Length() < LeastPace * (next->time - last.time);
}

// Seen from its source. Most particles stay where they were sent out, such as those of a bullet's trail.
static Vector3 WayOf(const Effect::Kind& kind, uint32_t number, float age) {
    Vector3 rise = {0, kind.rise * age * age / 2, 0};
    if (kind.speed.high == 0 && kind.area == 0 && kind.length == 0) return rise;
    float heading = Chance(number, 1) * 6.2831853f, tilt = Chance(number, 2) * kind.spread;
    float speed = kind.speed.At(Chance(number, 3)), away = kind.area * std::sqrt(Chance(number, 4));
    Vector3 side = {std::cos(heading), 0, std::sin(heading)};
    Vector3 way = side * std::sin(tilt) + Vector3{0, std::cos(tilt), 0};
    return side * away + way * (speed * age) + rise + Vector3{0, kind.length * Chance(number, 7), 0};
}

// Darker below, unless it shines: a cloud of even dots would be a flat disc. A trail's would show as stripes.
static Color Below(const Effect::Kind& kind, Color color) {
    if (kind.glow > 0 || kind.isTrail || kind.symbol.font) return color;
    return color * Color{0.7f, 0.7f, 0.7f};
}

static void DrawParticle(const Effect::Kind& kind, const EffectState& state, uint32_t number, float age, Way next,
                         const Placement& camera, Painter& painter) {
    float part = age / (kind.life.At(Chance(number, 0)) * state.life);
    if (age < 0 || part >= 1) return;
    if (next != state.way.end() && next->isBare) return;
    if (kind.bar > 0 && StoodBefore(next, state)) return;
    auto source = kind.isTrail ? PlaceAt(state.time - age, next, state) : state.place;
    Vector3 place = source.At(WayOf(kind, number, age));

    float size = kind.size.At(Chance(number, 5)) * (1 + (kind.growth - 1) * part) * state.size / 2 *
                 state.place.right.Length();
    if (kind.symbol.font) size *= std::min(1.f, age / 0.12f);  // many at once would flash up
    Color color = Mix(kind.color, kind.end, part).Faded(std::min(1.f, 3 * (1 - part)));
    if (kind.bar > 0) {
        painter.SetPlane({place, Unit(source.right), Unit(source.forward)});
        return painter.Box({-size, -size * kind.bar}, {size, size * kind.bar}, Paint::Plain(color * state.color));
    }
    color = color * state.color;
    Paint paint = {.top = color, .bottom = Below(kind, color), .round = size, .softness = size * 0.6f,
                   .glow = kind.glow};
    // A step towards the viewer, else the ground and the model it comes from would cut it.
    Plane plane = {place - camera.forward * (size * 2 + kind.nearer), camera.right, camera.up};
    if (kind.spin) plane = plane.Turned({}, kind.spin * age + Chance(number, 6) * 360);
    painter.SetPlane(plane);
    if (kind.symbol.font) {
        paint.softness = 0;
        painter.Symbol(*kind.symbol.font, kind.symbol.glyph, {-size, -size}, {size, size}, paint);
    } else painter.Box({-size, -size}, {size, size}, paint);
}

static void DrawBursts(const Effect::Kind& kind, const EffectState& state, const Placement& camera, Painter& painter) {
    int count = int(std::ceil(kind.count * state.amount));
    int turn = state.again > 0 ? int(state.time / state.again) : 0;
    for (; turn >= 0; --turn) {
        float age = state.time - turn * state.again;
        if (age > kind.life.high * state.life) return;
        for (int i = 0; i < count; ++i)
            DrawParticle(kind, state, turn * count + i, age, state.way.end(), camera, painter);
    }
}

// What flies fast would leave a string of beads. So its smoke has as many dots as make a ribbon.
static int DotsForOne(const Effect::Kind& kind, const EffectState& state) {
    bool isSmoke = kind.isTrail && kind.speed.high == 0 && kind.bar == 0 && !kind.symbol.font;
    if (!isSmoke || state.way.empty()) return 1;
    auto &first = state.way.front(), &last = state.way.back();
    float speed = (last.place.origin - first.place.origin).Length() / std::max(last.time - first.time, 0.01f);
    float dot = std::max(kind.size.low * state.size * state.place.right.Length(), 0.1f);
    return int(std::ceil(std::clamp(1.5f * speed / kind.count / dot, 1.f, 20.f)));
}

void DrawEffect(const Effect& effect, const EffectState& state, const Placement& camera, Painter& painter) {
    for (auto& kind : effect.kinds) {
        if (kind.isBurst) {
            DrawBursts(kind, state, camera, painter);
            continue;
        }
        // Only those that can still be alive.
        float rate = kind.count * state.amount * DotsForOne(kind, state);
        if (rate <= 0) continue;
        int last = int(std::min(state.time, state.duration) * rate);
        auto next = state.way.begin();
        for (int i = std::max(0, int((state.time - kind.life.high * state.life) * rate)); i <= last; ++i) {
            while (next != state.way.end() && next->time < i / rate) ++next;
            DrawParticle(kind, state, i, state.time - i / rate, next, camera, painter);
        }
    }
}

}
