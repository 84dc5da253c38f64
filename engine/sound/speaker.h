#pragma once
#include <mutex>
#include <vector>
#include "engine/sound/clip.h"

namespace Engine {

// The sound device with our own mixer. Without a device everything is accepted and nothing heard.
class Speaker {
public:
    Speaker();
    ~Speaker();
    Speaker(const Speaker&) = delete;

    using Voice = int;  // 0 is none
    Voice Start(Ref<AudioClip> clip, bool loops, float volume);
    void SetVolume(Voice voice, float volume);
    void Stop(Voice voice);

    // Adds up all voices into stereo samples; the device asks for them on its own thread.
    void Mix(float* samples, int count);

private:
    struct Playing {
        Voice id;
        Ref<AudioClip> clip;  // counted on the main thread only
        size_t next = 0;
        bool loops;
        float volume;
        float heard;  // follows the volume softly, else every change would click
        bool isEnding = false, isOver = false;
    };
    Playing* Find(Voice voice);

    std::mutex lock;
    std::vector<Playing> voices;
    Voice last = 0;
    unsigned device = 0;
};

}
