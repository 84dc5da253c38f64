#pragma once
#include <vector>

namespace Engine {

enum class Wave { Tone, Flute, Horn, Noise };

// One swelling and fading sound of a clip.
struct Note {
    Wave wave;
    float from, to;  // Hz; of noise, what a filter lets through
    float start, length, attack;  // seconds
    float volume;

    void AddTo(std::vector<float>& mix) const;
};

}
