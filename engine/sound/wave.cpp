#include "engine/sound/wave.h"
#include <array>
#include <cmath>
#include <cstdint>
#include "engine/sound/clip.h"

namespace Engine {

namespace {

constexpr float FullTurn = 6.2831853f;
constexpr int StepBits = 13, Steps = 1 << StepBits;

// One swing of each wave, since a minute of music asks for it ten million times.
using Swing = std::array<float, Steps>;
Swing MakeSwing(float first, float second, float third) {
    Swing swing;
    for (int i = 0; i < Steps; ++i) {
        float angle = FullTurn * i / Steps;
        swing[i] = first * std::sin(angle) + second * std::sin(2 * angle) + third * std::sin(3 * angle);
    }
    return swing;
}
const Swing& SwingOf(Wave wave) {
    static const Swing tone = MakeSwing(1, 0, 0), flute = MakeSwing(0.85f, 0.15f, 0);
    static const Swing horn = MakeSwing(0.55f, 0.3f, 0.15f);
    return wave == Wave::Flute ? flute : wave == Wave::Horn ? horn : tone;
}

}

void Note::AddTo(std::vector<float>& mix) const {
    size_t first = size_t(start * AudioClip::Rate), count = size_t(length * AudioClip::Rate);
    if (mix.size() < first + count) mix.resize(first + count);
    float step = from / AudioClip::Rate, bend = std::pow(to / from, 1.f / count);
    float loudness = 0, rise = volume / (attack * AudioClip::Rate), perSample = 1.f / count;
    auto add = [&](auto next) {
        for (size_t i = 0; i < count; ++i, step *= bend) {
            loudness = std::min(volume, loudness + rise);
            float rest = 1 - float(i) * perSample;
            mix[first + i] += next() * loudness * rest * rest;
        }
    };
    // Each noise has its own random numbers.
    if (wave == Wave::Noise) add([&, low = 0.f, chance = uint32_t(first * 31 + count * 17 + from)]() mutable {
        chance = chance * 1664525 + 1013904223;
        float open = std::min(1.f, FullTurn * step);
        low += (float(chance >> 8) / 8388608 - 1 - low) * open;
        return low / std::sqrt(open);
    });
    else add([&, &swing = SwingOf(wave), phase = 0u]() mutable {  // a whole turn is 2^32
        phase += uint32_t(int64_t(step * 4294967296.f));
        return swing[phase >> (32 - StepBits)];
    });
}

}
