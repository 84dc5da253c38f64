#pragma once
#include <mutex>
#include <vector>
#include "engine/sound/clip.h"

namespace Engine {

// One play of a clip, as it should be heard at the moment.
struct Sound {
    int play;  // every play has a number of its own, which is higher than those before it
    Ref<AudioClip> clip;
    float position;  // in seconds, by the clock. Short sounds begin with their first sample all the same
    bool loops;
    float volume;
};

// The sound device with our own mixer. Without a device everything is accepted and nothing heard.
class Speaker {
public:
    Speaker();
    ~Speaker();
    Speaker(const Speaker&) = delete;

    // All that sounds now. What is new begins, what is missing ends, the rest follows in its volume.
    void Play(const std::vector<Sound>& sounds);

    // Adds up all voices into stereo samples; the device asks for them on its own thread.
    void Mix(float* samples, int count);

private:
    struct Voice {
        explicit Voice(const Sound& sound);
        bool EndsByItself() const;

        Sound sound;  // its clip is counted on the main thread only
        size_t next;
        float heard;  // follows the volume softly, else every change would click
        bool isEnding = false, isOver = false;
    };

    bool IsNew(const Sound& sound) const;
    void TurnDown(float* samples, int count);

    std::mutex lock;
    std::vector<Voice> voices;
    int latestPlay = 0;  // short sounds up to this one have begun, however late that was
    float loudest = 0, gain = 1;
    unsigned device = 0;
};

}
