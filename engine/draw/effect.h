#pragma once
#include <span>
#include <vector>
#include "base/values/string.h"
#include "engine/draw/fonts.h"
#include "engine/draw/painter.h"

namespace Engine {

struct Range {
    float low = 0, high = 0;
    float At(float part) const { return low + (high - low) * part; }
};

// How particles look and move. Files below content/effects/ hold them, a line for the effect (or for several that look
// alike, each with its name), a line for each kind of particle:
//
//     explosion
//         burst 14 life=0.3..0.6 size=6..12 to=0.2 speed=20..45 spread=80 color=yellow end=red glow=1
//         stream 10 life=1..2 size=4..6 to=2 speed=8 rise=6 color=stone opacity=0.6
//         trail 8 life=2..3 size=6 color=#5d5750 opacity=0.4
//
// A burst sends out all at once, a stream so many a second, and so does a trail, whose particles stay behind when their
// source moves on; if they stay in place, there are more of them where it is fast. They leave upwards, up to `spread`
// degrees to the side, from within `area` and up to `length` above; `rise` pulls them up or down. Size and colour
// change to `to` times and `end`, and all fade out. They are soft dots, or a symbol, which pops up. With bar=0.2 they
// are bars on the ground, across the way of their source, whose thickness is that part of their length; where it stands
// it leaves none. An effect that begins inside a model is drawn `nearer` to the viewer, or the model would hide it:
// spark nearer=14
struct Effect {
    String name;
    struct Kind {
        bool isBurst, isTrail;
        float count;
        Range life, size, speed;
        float growth, spread, area, length, rise, spin, glow, bar, nearer;
        Color color, end;
        Symbol symbol;
    };
    std::vector<Kind> kinds;
    bool LeavesTrail() const;
};

// None when no file has it.
const Effect* FindEffect(std::string_view name);

// Where a source of particles was at a time since it began.
struct Station {
    float time;
    Placement place;
    bool isBare = false;  // it left nothing on the way there
};

// What a particle system's owner changes about it.
struct EffectState {
    Placement place;
    std::span<const Station> way = {};  // that it has come, the oldest first; for trails
    float time = 0;        // since it began
    float duration = 1;    // how long it sends out
    float again = 0;       // after so long it bursts once more, and so on
    float life = 1;        // these three are times what the effect says
    float size = 1;
    float amount = 1;
    Color color;
};

// Particles have no memory: where each one is follows from the time alone.
void DrawEffect(const Effect& effect, const EffectState& state, const Placement& camera, Painter& painter);

}
