#include "engine/sound/speaker.h"
#include <SDL.h>
#include "framework/log/log.h"

namespace Engine {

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

Speaker::Voice Speaker::Start(Ref<AudioClip> clip, bool loops, float volume) {
    if (!device || !clip || clip->samples.empty()) return 0;
    std::lock_guard guard(lock);
    std::erase_if(voices, [](auto& voice) { return voice.isOver; });
    voices.push_back({.id = ++last, .clip = clip, .loops = loops, .volume = volume, .heard = volume});
    return last;
}

Speaker::Playing* Speaker::Find(Voice id) {
    for (auto& voice : voices)
        if (voice.id == id) return &voice;
    return nullptr;
}

void Speaker::SetVolume(Voice id, float volume) {
    std::lock_guard guard(lock);
    if (auto voice = Find(id)) voice->volume = volume;
}

void Speaker::Stop(Voice id) {
    std::lock_guard guard(lock);
    if (auto voice = Find(id)) voice->isEnding = true, voice->volume = 0;
}

void Speaker::Mix(float* samples, int count) {
    std::fill_n(samples, count * 2, 0.f);
    std::lock_guard guard(lock);
    for (auto& voice : voices) {
        auto& clip = voice.clip->samples;
        for (int i = 0; i < count && !voice.isOver; ++i) {
            voice.heard += (voice.volume - voice.heard) * 0.005f;
            float value = clip[voice.next] * voice.heard / 32768;
            samples[i * 2] += value;
            samples[i * 2 + 1] += value;
            if (++voice.next < clip.size()) continue;
            voice.next = 0;
            voice.isOver = !voice.loops;
        }
        if (voice.isEnding && voice.heard < 0.001f) voice.isOver = true;
    }
    for (int i = 0; i < count * 2; ++i) samples[i] = std::clamp(samples[i], -1.f, 1.f);
}

}
