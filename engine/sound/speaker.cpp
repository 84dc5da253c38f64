#include "engine/sound/speaker.h"
#include <SDL.h>
#include <cmath>
#include "base/log/log.h"

namespace Engine {

// A crowd of sounds grows no louder than the device can play, and doesn't crackle.
static float Limited(float sum) {
    constexpr float Free = 0.6f, Rest = 1 - Free;
    float beyond = std::abs(sum) - Free;
    return beyond <= 0 ? sum : std::copysign(Free + Rest * std::tanh(beyond / Rest), sum);
}

static void FillDevice(void* speaker, uint8_t* bytes, int size) {
    static_cast<Speaker*>(speaker)->Mix(reinterpret_cast<float*>(bytes), size / int(2 * sizeof(float)));
}

Speaker::Speaker() {
    SDL_AudioSpec wanted = {};
    wanted.freq = AudioClip::Rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = FillDevice;
    wanted.userdata = this;
    if (!SDL_InitSubSystem(SDL_INIT_AUDIO)) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device) SDL_PauseAudioDevice(device, 0);
    else Log::Warning("No sound: {0}", std::string(SDL_GetError()));
}

Speaker::~Speaker() {
    if (device) SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Speaker::Play(const std::vector<Sound>& sounds) {
    if (!device) return;
    std::lock_guard guard(lock);
    std::erase_if(voices, [](auto& voice) { return voice.isOver; });
    auto same = [](int play) { return [=](auto& other) { return other.play == play; }; };
    for (auto& voice : voices) {
        auto sound = std::find_if(sounds.begin(), sounds.end(), same(voice.sound.play));
        if (sound != sounds.end()) voice.sound.volume = sound->volume;
        // The device lags a little behind the clock: what is about to end by itself may do so.
        else if (voice.sound.loops || voice.next + AudioClip::Rate / 5 < voice.sound.clip->samples.size()) {
            voice.isEnding = true;
            voice.sound.volume = 0;
        }
    }
    for (auto& sound : sounds) {
        auto isSame = [&](auto& voice) { return voice.sound.play == sound.play && !voice.isEnding; };
        size_t next = size_t(std::max(0.f, sound.position) * AudioClip::Rate);
        if (std::any_of(voices.begin(), voices.end(), isSame) || next >= sound.clip->samples.size()) continue;
        voices.push_back({.sound = sound, .next = next, .heard = sound.volume});
    }
}

void Speaker::Mix(float* samples, int count) {
    std::fill_n(samples, count * 2, 0.f);
    std::lock_guard guard(lock);
    for (auto& voice : voices) {
        auto& clip = voice.sound.clip->samples;
        for (int i = 0; i < count && !voice.isOver; ++i) {
            voice.heard += (voice.sound.volume - voice.heard) * 0.005f;
            float value = clip[voice.next] * voice.heard / 32768;
            samples[i * 2] += value;
            samples[i * 2 + 1] += value;
            if (++voice.next < clip.size()) continue;
            voice.next = 0;
            voice.isOver = !voice.sound.loops;
        }
        if (voice.isEnding && voice.heard < 0.001f) voice.isOver = true;
    }
    for (int i = 0; i < count * 2; ++i) samples[i] = Limited(samples[i]);
}

}
