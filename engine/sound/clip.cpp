#include "engine/sound/clip.h"
#include <cmath>
#include <unordered_map>
#include "engine/values/content_lines.h"
#include "framework/values/map.h"

namespace Engine {

namespace {

enum Wave { Tone, Flute, Horn, Noise };

struct Sound {
    Wave wave;
    float from, to;  // Hz
    float start, length, attack, volume;
};

constexpr float Turn = 6.2831853f;

float ShapeOf(Wave wave, float phase) {
    float sine = std::sin(phase * Turn);
    if (wave == Flute) return 0.85f * sine + 0.15f * std::sin(phase * Turn * 2);
    if (wave == Horn) return 0.55f * sine + 0.3f * std::sin(phase * Turn * 2) + 0.15f * std::sin(phase * Turn * 3);
    return sine;
}

void Mix(const Sound& sound, std::vector<float>& mix) {
    size_t first = size_t(sound.start * AudioClip::Rate), count = size_t(sound.length * AudioClip::Rate);
    if (mix.size() < first + count) mix.resize(first + count);
    float phase = 0, low = 0;
    uint32_t chance = 12345;
    for (size_t i = 0; i < count; ++i) {
        float part = float(i) / count, seconds = float(i) / AudioClip::Rate;
        float pitch = sound.from * std::pow(sound.to / sound.from, part);
        float value;
        if (sound.wave == Noise) {  // the pitch is what a filter lets through
            chance = chance * 1664525 + 1013904223;
            float open = 1 - std::exp(-Turn * pitch / AudioClip::Rate);
            low += (float(chance >> 8) / 8388608 - 1 - low) * open;
            value = low / std::sqrt(open);
        } else {
            phase += pitch / AudioClip::Rate;
            phase -= std::floor(phase);
            value = ShapeOf(sound.wave, phase);
        }
        float swell = std::min(1.f, seconds / sound.attack), fade = (1 - part) * (1 - part);
        mix[first + i] += value * sound.volume * swell * fade;
    }
}

// "C4", "F#3", "Bb2" as Hz; A4 is 440.
float ReadNote(const ContentLine& line, std::string_view note) {
    constexpr std::string_view letters = "C D EF G A B";
    auto step = note.empty() ? std::string_view::npos : letters.find(note[0]);
    if (step == std::string_view::npos || note[0] == ' ' || note.size() < 2) line.Fail("no note: " + std::string(note));
    int half = int(step) + (note[1] == '#') - (note[1] == 'b');
    return 440 * std::pow(2.f, (half - 9) / 12.f + (note.back() - '4'));
}

// Gives the time at which the melody ends.
float ReadNotes(const ContentLine& line, Wave wave, bool isDrum, float start, float volume, std::vector<float>& mix) {
    float beat = line.Number("beat", 0.25f), attack = line.Number("attack", 0.01f), ring = line.Number("ring", 1.2f);
    for (int times = int(line.Number("times", 1)); times > 0; --times)
        for (size_t i = 1; i < line.words.size(); ++i) {
            std::string_view note = line.words[i];
            auto colon = note.find(':');
            float beats = colon == std::string_view::npos ? 1 : float(std::atof(note.data() + colon + 1));
            note = note.substr(0, colon);
            if (note != "-") {
                float pitch = ReadNote(line, note);
                Mix({wave, isDrum ? pitch * 3 : pitch, pitch, start, beat * beats * ring, attack, volume}, mix);
            }
            start += beat * beats;
        }
    return start;
}

struct Recording {
    std::vector<float> mix;
    float end = 0;  // of its melodies
};

void ReadSound(const ContentLine& line, Recording& recording) {
    auto& kind = line.words[0];
    float start = line.Number("at", 0), volume = line.Number("volume", 0.5f);
    auto wave = line.Find("wave").value_or(kind);
    Wave shape = wave == "noise" ? Noise : wave == "flute" ? Flute : wave == "horn" ? Horn : Tone;
    if (kind == "notes")
        recording.end = std::max(recording.end, ReadNotes(line, shape, wave == "drum", start, volume, recording.mix));
    else if (kind == "tone" || kind == "noise") {
        float pitch = line.Numbers(1, "the pitch", 1)[0], length = line.Numbers(2, "the length", 1)[0];
        float attack = line.Number("attack", 0.003f);
        Mix({shape, pitch, line.Number("to", pitch), start, length, attack, volume}, recording.mix);
    } else line.Fail("expected tone, noise or notes, not '" + kind + "'");
    line.CheckNamesRead();
}

// A melody ends with its last beat, so that it can be repeated; what still rings then sounds at its beginning.
void CloseLoop(Recording& recording) {
    size_t end = size_t(std::lround(recording.end * AudioClip::Rate));
    if (!end) return;
    for (size_t i = end; i < recording.mix.size(); ++i) recording.mix[(i - end) % end] += recording.mix[i];
    recording.mix.resize(end);
}

struct Recipe {
    std::string file;
    std::vector<ContentLine> parts;
};
using Recipes = Map<String, std::shared_ptr<Recipe>>;

Recipes ReadRecipes() {
    Recipes recipes;
    std::shared_ptr<Recipe> recipe;
    for (auto& line : ReadContentLines("sounds")) {
        if (!line.isIndented) {
            // Names follow each other until the parts that all of them share.
            if (!recipe || !recipe->parts.empty()) recipe = std::make_shared<Recipe>(line.place.substr(0, line.place.rfind(':')));
            for (auto& name : line.words) recipes.Add(name, recipe);
        } else if (recipe) recipe->parts.push_back(std::move(line));
        else line.Fail("a part without a sound");
    }
    return recipes;
}

const Recipes& AllRecipes() {
    static const Recipes recipes = ReadRecipes();
    return recipes;
}

}

List<String> ClipNames(std::string_view file) {
    List<String> names;
    for (auto& [name, recipe] : AllRecipes())
        if (recipe->file == "content/sounds/" + std::string(file)) names.Add(name);
    return names;
}

Ref<AudioClip> FindClip(std::string_view name) {
    static std::unordered_map<std::string, Ref<AudioClip>> made;
    auto& clip = made[std::string(name)];
    auto* recipe = AllRecipes().Find(name);
    if (clip || !recipe) return clip;
    Recording recording;
    for (auto& line : (*recipe)->parts) ReadSound(line, recording);
    CloseLoop(recording);
    clip = New<AudioClip>();
    clip->name = name;
    for (float value : recording.mix) clip->samples.push_back(int16_t(std::tanh(value) * 32000));
    return clip;
}

}
