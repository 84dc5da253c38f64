#pragma once
#include <memory>
#include <vector>
#include "base/values/list.h"
#include "base/values/string.h"
#include "engine/motion/ease.h"

namespace Engine {

class ValueReader;
struct ClassTable;
struct Picture;

// How one thing about one object below the animator changes.
struct MotionTrack {
    String path;  // from the animator's object; "" is itself
    enum Property { Place, Angles, Scale, Size, Opacity, Paint, Fill, Shown, Image } property;
    struct Key {
        float time;
        float values[4];
        const Picture* picture;
        Ease ease;  // on the way to this key
    };
    std::vector<Key> keys;
};

struct MotionClip : Shared {
    static constexpr float FrameRate = 60;

    String name;
    float length = 0;
    bool loops = false;
    std::vector<MotionTrack> tracks;
    struct Event {
        float time;
        String operation;
        String text;  // may be absent
    };
    std::vector<Event> events;
};

// Somebody who hears of a state: a class, and its fields as in a scene file.
struct ListedBehaviour {
    const ClassTable* table;
    std::vector<std::pair<std::string, std::string>> fields;
    std::string place;

    std::unique_ptr<class StateBehaviour> Make() const;
};

// What an animator can do: states with a clip each, and the ways from one to another. A file of content/motions/ is
//
//     Idle
//         to Ready when=readyToPlay            # a flag, a trigger, or a number: when=speed>0.5
//     Ready loops
//         0    scale=1 Flare.opacity=0         # seconds, then what has which value there
//         0.3  scale=1.1 Flare.opacity=1 ease=InOutSine
//         0.6  scale=1 Flare.opacity=0
//         to Idle unless=readyToPlay
//     Taken
//         0.2  call=OnTaken(text)              # an operation of a component on the animator's object
//         to Idle                              # at the clip's end
//         + StateReporter reportStateExit      # hears of the state
//     any
//         to Taken when=taken
//
// The first state is where it begins. Values are at, angles, scale, size, opacity, color, fill, picture and shown.
// "length=2" makes a clip longer than its last key, "speed=2" plays it faster, "clip=Ready" plays another state's.
// With "pace=speed" it is also so many times as fast as the animator's number "speed" says.
// A file that begins with "like soldier" has the states of that file, with its own clips in place of theirs;
// "Taken keeps" leaves one as it is.
struct Motions : Shared {
    struct Transition {
        String to;
        String parameter;         // absent: at the clip's end
        bool isWanted = true;     // "unless" wants it false
        float above = -1e30f;     // for a number
        float below = 1e30f;
        bool isNumber = false;
    };
    struct State {
        String name;
        Ref<MotionClip> clip;
        float speed = 1;
        String pace;  // the number that it goes by, or none
        std::vector<Transition> transitions;
        std::vector<ListedBehaviour> behaviours;
    };
    std::vector<State> states;
    std::vector<Transition> fromAny;

    int FindState(std::string_view name) const;       // -1: none
    Ref<MotionClip> FindClip(std::string_view name) const;
    float ClipLength(std::string_view name) const;    // 0 when there is none
};

// The file of content/motions/, or none.
Ref<Motions> FindMotions(const std::string& name);
void ReadValue(ValueReader& reader, Ref<Motions>& value);
// From a text, for tests.
Ref<Motions> ReadMotions(std::string_view text, const std::string& place);

}
