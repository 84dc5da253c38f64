#include "engine/motion/motions.h"
#include <map>
#include <sstream>
#include "base/values/exceptions.h"
#include "engine/draw/picture.h"
#include "engine/motion/animator.h"
#include "engine/objects/values.h"
#include "engine/scenes/resources.h"
#include "engine/values/content_lines.h"

namespace Engine {

namespace {

struct PropertyName {
    const char* name;
    MotionTrack::Property property;
};
constexpr PropertyName properties[] = {
    {"at", MotionTrack::Place}, {"angles", MotionTrack::Angles}, {"scale", MotionTrack::Scale},
    {"size", MotionTrack::Size}, {"opacity", MotionTrack::Opacity}, {"color", MotionTrack::Paint},
    {"fill", MotionTrack::Fill}, {"shown", MotionTrack::Shown}, {"picture", MotionTrack::Image}};

float ReadNumber(const ContentLine& line, const std::string& text) {
    auto number = ToNumber<float>(text);
    if (!number) line.Fail("'" + text + "' is no number");
    return *number;
}

class MotionsReader {
public:
    Ref<Motions> Read(const std::vector<ContentLine>& lines) {
        for (auto& line : lines) {
            if (!line.isIndented) BeginState(line);
            else if (states.empty() && !isAny) line.Fail("a state's name stands before this, at the line's beginning");
            else if (base && (line.words[0] == "to" || line.words[0] == "+"))
                line.Fail("a file like another has only clips of its own");
            else if (line.words[0] == "to") ReadTransition(line);
            else if (line.words[0] == "+") ReadBehaviour(line);
            else ReadKeys(line);
            line.CheckNamesRead();
        }
        Finish();
        return result;
    }

private:
    void BeginState(const ContentLine& line) {
        auto& name = line.words[0];
        if (name == "like") {
            base = FindMotions(line.Word(1, "the file that this one changes"));
            if (!base) line.Fail("content/motions has no '" + line.words[1] + "'");
            return;
        }
        isAny = name == "any";
        if (isAny) return;
        if (base && base->FindState(name) < 0) line.Fail("the file that this one changes has no state '" + name + "'");
        auto& state = states.emplace_back();
        state.name = name;
        state.speed = line.Number("speed", 1);
        if (auto pace = line.Find("pace")) state.pace = *pace;
        if (auto other = line.Find("clip")) clipOf.push_back({line, states.size() - 1, *other});
        if (line.words.size() > 1 && line.words[1] == "keeps") return;
        state.clip = New<MotionClip>();
        state.clip->name = name;
        state.clip->loops = line.words.size() > 1 && line.words[1] == "loops";
        state.clip->length = line.Number("length", 0);
        if (line.words.size() > 1 && !state.clip->loops)
            line.Fail("a state is followed by 'loops', 'keeps' or nothing");
    }

    void ReadTransition(const ContentLine& line) {
        Motions::Transition way;
        way.to = line.Word(1, "the state to go to");
        targets.push_back({line, way.to});
        auto wanted = line.Find("when"), unwanted = line.Find("unless");
        way.isWanted = !unwanted;
        if (auto condition = wanted ? wanted : unwanted) {
            auto sign = condition->find_first_of("<>");
            way.parameter = condition->substr(0, sign);
            if (sign != std::string::npos) {
                way.isNumber = true;
                ((*condition)[sign] == '>' ? way.above : way.below) = ReadNumber(line, condition->substr(sign + 1));
            }
        } else if (isAny) {
            line.Fail("a way from any state needs when= or unless=");
        }
        (isAny ? result->fromAny : states.back().transitions).push_back(way);
    }

    void ReadBehaviour(const ContentLine& line) {
        ListedBehaviour listed{FindClass(line.Word(1, "the class that hears of the state")), line.Others(), line.place};
        if (!listed.table) line.Fail("no class is called '" + line.words[1] + "'");
        for (size_t i = 2; i < line.words.size(); ++i) listed.fields.push_back({line.words[i], "yes"});
        listed.Make();  // a wrong field shows now and not when the state is first played
        states.back().behaviours.push_back(listed);
    }

    void ReadKeys(const ContentLine& line) {
        if (isAny || !states.back().clip) line.Fail("only a state with a clip of its own has keys");
        auto& clip = *states.back().clip;
        float time = ReadNumber(line, line.words[0]);
        clip.length = std::max(clip.length, time);
        auto ease = Ease::Linear;
        if (auto name = line.Find("ease"); name && !Vantrel::TryParse(*name, ease))
            line.Fail("there is no ease '" + *name + "'");
        if (auto call = line.Find("call")) {
            auto open = call->find('(');
            bool hasText = open != std::string::npos && call->ends_with(')');
            clip.events.push_back({time, call->substr(0, open),
                                   hasText ? String(call->substr(open + 1, call->size() - open - 2)) : String()});
        }
        for (auto& [name, value] : line.Others()) ReadKey(line, clip, time, ease, name, value);
    }

    void ReadKey(const ContentLine& line, MotionClip& clip, float time, Ease ease, const std::string& name,
                 const std::string& value) {
        auto dot = name.rfind('.');
        std::string path = dot == std::string::npos ? "" : name.substr(0, dot);
        auto* found = std::find_if(std::begin(properties), std::end(properties),
                                   [&](auto& one) { return one.name == name.substr(dot + 1); });
        if (found == std::end(properties)) line.Fail("nothing called '" + name.substr(dot + 1) + "' can move");
        MotionTrack::Key key{time, {}, nullptr, ease};
        switch (found->property) {
            case MotionTrack::Paint: {
                Color color;
                if (!TryParse(value, color)) line.Fail("'" + value + "' is no colour");
                key = {time, {color.r, color.g, color.b, color.a}, nullptr, ease};
                break;
            }
            case MotionTrack::Image:
                if (!(key.picture = FindPicture(value))) line.Fail("there is no picture '" + value + "'");
                break;
            case MotionTrack::Shown:
                if (value != "yes" && value != "no") line.Fail("something is shown=yes or shown=no");
                key.values[0] = value == "yes";
                break;
            default: {
                std::istringstream in(value);
                size_t count = 0;
                for (std::string part; std::getline(in, part, ',') && count < 4;)
                    key.values[count++] = ReadNumber(line, part);
                if (found->property == MotionTrack::Scale && count == 1) key.values[1] = key.values[2] = key.values[0];
            }
        }
        TrackOf(clip, path, found->property).keys.push_back(key);
    }

    static MotionTrack& TrackOf(MotionClip& clip, const std::string& path, MotionTrack::Property property) {
        for (auto& track : clip.tracks)
            if (track.path.Text() == path && track.property == property) return track;
        return clip.tracks.emplace_back(MotionTrack{path, property, {}});
    }

    void Finish() {
        for (auto& [line, state, other] : clipOf) {
            auto isOther = [&](auto& one) { return one.name.Text() == other; };
            auto found = std::find_if(states.begin(), states.end(), isOther);
            if (found == states.end()) line.Fail("there is no state '" + other + "'");
            states[state].clip = found->clip;
        }
        if (base) TakeFromBase();
        else result->states = states;
        for (auto& [line, name] : targets)
            if (result->FindState(name) < 0) line.Fail("there is no state '" + name + "'");
    }

    void TakeFromBase() {
        result->fromAny = base->fromAny;
        result->states = base->states;
        for (auto& state : result->states) {
            auto own = std::find_if(states.begin(), states.end(), [&](auto& one) { return one.name == state.name; });
            if (own == states.end()) continue;
            if (own->clip) state.clip = own->clip;
            state.speed *= own->speed;
            if (!own->pace.IsNull()) state.pace = own->pace;
        }
    }

    struct Borrowed {
        ContentLine line;
        size_t state;
        std::string from;
    };
    Ref<Motions> result = New<Motions>();
    Ref<Motions> base;
    std::vector<Motions::State> states;
    std::vector<Borrowed> clipOf;
    std::vector<std::pair<ContentLine, std::string>> targets;
    bool isAny = false;
};

}

std::unique_ptr<StateBehaviour> ListedBehaviour::Make() const {
    auto made = std::unique_ptr<Object>(table->create ? table->create() : nullptr);
    auto* behaviour = dynamic_cast<StateBehaviour*>(made.get());
    if (!behaviour) throw FormatException(place + ": '" + std::string(table->name) + "' hears of no states");
    for (auto& [name, text] : fields) ReadField(*behaviour, name, {text, place});
    made.release();
    return std::unique_ptr<StateBehaviour>(behaviour);
}

int Motions::FindState(std::string_view name) const {
    for (size_t i = 0; i < states.size(); ++i)
        if (states[i].name.Text() == name) return int(i);
    return -1;
}

Ref<MotionClip> Motions::FindClip(std::string_view name) const {
    for (auto& state : states)
        if (state.clip && state.clip->name.Text() == name) return state.clip;
    return nullptr;
}

float Motions::ClipLength(std::string_view name) const {
    auto clip = FindClip(name);
    return clip ? clip->length : 0;
}

Ref<Motions> ReadMotions(std::string_view text, const std::string& place) {
    return MotionsReader().Read(ReadContentLines(text, place));
}

void ReadValue(ValueReader& reader, Ref<Motions>& value) {
    value = FindMotions(reader.text);
    if (!value) reader.Fail("a file of content/motions");
}

Ref<Motions> FindMotions(const std::string& name) {
    static auto& known = *new std::map<std::string, Ref<Motions>>;
    auto found = known.find(name);
    if (found != known.end()) return found->second;
    auto text = Resources::Text("motions/" + name);
    return known[name] = text.IsNull() ? nullptr : ReadMotions(text, "content/motions/" + name);
}

}
