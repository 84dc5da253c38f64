#include "engine/sound/clip.h"
#include <cmath>
#include <map>
#include <unordered_map>
#include "base/values/map.h"
#include "engine/frame/aside.h"
#include "engine/sound/wave.h"
#include "engine/values/content_lines.h"

namespace Engine {

namespace {

// "C4", "F#3", "Bb2" as Hz; A4 is 440.
float PitchOf(const ContentLine& line, std::string_view note) {
    constexpr std::string_view letters = "C D EF G A B";
    auto step = note.size() < 2 || note[0] == ' ' ? std::string_view::npos : letters.find(note[0]);
    if (step == std::string_view::npos) line.Fail("no note: " + std::string(note));
    int half = int(step) + (note[1] == '#') - (note[1] == 'b');
    return 440 * std::pow(2.f, (half - 9) / 12.f + (note.back() - '4'));
}

class Recording {
public:
    void Add(const ContentLine& line) {
        auto& kind = line.words[0];
        if (kind == "notes" || kind == "then") AddNotes(line);
        else if (kind == "tone" || kind == "noise") AddTone(line);
        else if (kind == "loop") isLoop = true;
        else line.Fail("expected tone, noise, notes, then or loop, not '" + kind + "'");
        line.CheckNamesRead();
    }

    bool isLoop = false;

    // A loop ends with its last beat; what still rings then sounds at its beginning.
    std::vector<int16_t> Finish() const {
        std::vector<float> mix;
        for (auto& note : notes) note.AddTo(mix);
        size_t end = size_t(std::lround(lastBeat * AudioClip::Rate));
        if (isLoop && end) {
            for (size_t i = end; i < mix.size(); ++i) mix[i % end] += mix[i];
            mix.resize(end);
        }
        std::vector<int16_t> samples;
        samples.reserve(mix.size());
        for (float value : mix) samples.push_back(int16_t(std::clamp(value, -1.f, 1.f) * 32000));
        return samples;
    }

private:
    static Note ReadNote(const ContentLine& line, const std::string& wave) {
        Note note = {.attack = line.Number("attack", 0.003f), .volume = line.Number("volume", 0.5f)};
        note.wave = wave == "noise"   ? Wave::Noise
                    : wave == "flute" ? Wave::Flute
                    : wave == "horn"  ? Wave::Horn
                                      : Wave::Tone;
        return note;
    }

    void AddTone(const ContentLine& line) {
        Note note = ReadNote(line, line.Find("wave").value_or(line.words[0]));
        note.from = line.Numbers(1, "the pitch", 1)[0];
        note.to = line.Number("to", note.from);
        note.start = line.Number("at", 0);
        note.length = line.Numbers(2, "the length", 1)[0];
        notes.push_back(note);
    }

    void AddNotes(const ContentLine& line) {
        if (line.words[0] == "notes") {
            auto wave = line.Find("wave").value_or("tone");
            voice = ReadNote(line, wave);
            isDrum = wave == "drum";
            beat = line.Number("beat", 0.25f);
            ring = line.Number("ring", 1.2f);
            voice.start = line.Number("at", 0);
        } else if (!beat) line.Fail("no notes go before");
        for (int times = int(line.Number("times", 1)); times > 0; --times)
            for (size_t i = 1; i < line.words.size(); ++i) AddBeat(line, line.words[i]);
        lastBeat = std::max(lastBeat, voice.start);
    }

    void AddBeat(const ContentLine& line, std::string_view word) {
        auto colon = word.find(':');
        float seconds = beat * (colon == std::string_view::npos ? 1 : float(std::atof(word.data() + colon + 1)));
        word = word.substr(0, colon);
        if (word != "-") {
            Note note = voice;
            note.to = PitchOf(line, word);
            note.from = isDrum ? note.to * 3 : note.to;
            note.length = seconds * ring;
            notes.push_back(note);
        }
        voice.start += seconds;
    }

    std::vector<Note> notes;
    Note voice = {};  // begins where the latest notes ended
    bool isDrum = false;
    float beat = 0, ring = 0, lastBeat = 0;
};

struct Recipe {
    std::string file;
    std::vector<ContentLine> parts;
};
using Recipes = Map<String, std::shared_ptr<Recipe>>;

class RecipeReader {
public:
    Recipes Read() {
        for (auto& line : ReadContentLines("sounds")) {
            if (!line.isIndented) ReadNames(line);
            else if (recipe) recipe->parts.push_back(std::move(line));
            else line.Fail("a part without a sound");
        }
        return recipes;
    }

private:
    void ReadNames(const ContentLine& line) {
        auto place = line.place.substr(0, line.place.rfind(':'));
        if (std::exchange(file, place) != place) groups.clear();
        if (line.words[0] == "group") {
            auto& group = groups[line.Word(1, "the group's name")];
            group.insert(group.end(), line.words.begin() + 2, line.words.end());
            return;
        }
        // Names follow each other until the parts that all of them share.
        if (!recipe || !recipe->parts.empty()) recipe = std::make_shared<Recipe>(file);
        std::string beginning;
        std::vector<std::string> names;
        for (auto& word : line.words) {
            if (word.ends_with('_')) beginning = word;
            else if (word.starts_with('_'))  // ends all names before it: "_2"
                for (auto& name : names) name += word;
            else if (auto group = groups.find(word); group != groups.end())
                for (auto& name : group->second) names.push_back(beginning + name);
            else names.push_back(beginning + word);
        }
        for (auto& name : names) {
            if (recipes.Contains(name)) line.Fail("a second sound '" + name + "'");
            recipes.Add(name, recipe);
        }
    }

    Recipes recipes;
    std::shared_ptr<Recipe> recipe;
    std::string file;
    std::unordered_map<std::string, std::vector<std::string>> groups;  // of this file
};

const Recipes& AllRecipes() {
    static const Recipes recipes = RecipeReader().Read();
    return recipes;
}

}

List<String> ClipNames(std::string_view file) {
    List<String> names;
    for (auto& [name, recipe] : AllRecipes())
        if (recipe->file == "content/sounds/" + std::string(file)) names.Add(name);
    return names;
}

static std::map<std::string, Ref<AudioClip>, std::less<>> made;

void DropUnusedClips() {
    for (auto& [name, clip] : made) {
        Link<AudioClip> held = clip.Get();
        clip = nullptr;  // which ends it, unless somebody else holds it
        clip = held.Get();
    }
}

Ref<AudioClip> FindClip(std::string_view name) {
    if (auto known = made.find(name); known != made.end() && known->second) return known->second;
    auto& clip = made[std::string(name)];
    auto* recipe = AllRecipes().Find(name);
    if (clip || !recipe) return clip;
    Recording recording;
    for (auto& line : (*recipe)->parts) recording.Add(line);
    clip = New<AudioClip>();
    clip->name = name;
    if (!recording.isLoop) clip->samples = recording.Finish();
    else Aside([recording = std::move(recording), name = clip->name.Text()] {
        return [name, samples = recording.Finish()]() mutable {
            auto& clip = made[name];  // it may have been dropped meanwhile, and be wanted again
            if (clip && clip->samples.empty()) clip->samples = std::move(samples);
        };
    });
    return clip;
}

}
