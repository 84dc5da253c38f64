#pragma once
#include <mutex>
#include <vector>
#include "engine/sound/clip.h"

namespace Engine {

// One play of a clip, as it should be heard at the moment.
struct Sound {
    int play;  // every play has a number of its own
    Ref<AudioClip> clip;
    float position;  // in seconds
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
        Sound sound;  // its clip is counted on the main thread only
        size_t next;
        float heard;  // follows the volume softly, else every change would click
        bool isEnding = false, isOver = false;
    };

    std::mutex lock;
    std::vector<Voice> voices;
    unsigned device = 0;
};

}
