#include "engine/sound/speaker.h"
#include <SDL.h>
#include <cmath>
#include "base/log/log.h"

namespace Engine {

constexpr float Free = 0.5f;  // up to there nothing is turned down
constexpr float SecondsToHalf = 0.5f;
constexpr int Rate = AudioClip::Rate, TogetherFor = Rate / 30, Lag = Rate / 5;

// What was turned down too late doesn't crackle either.
static float Limited(float sum) {
    constexpr float Rest = 1 - Free;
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
    for (auto& voice : voices) {
        auto sound = std::ranges::find(sounds, voice.sound.play, &Sound::play);
        if (sound != sounds.end() && !voice.isEnding) voice.sound.volume = sound->volume;
        else if (!voice.EndsByItself()) {
            voice.isEnding = true;
            voice.sound.volume = 0;
        }
    }
    int latest = latestPlay;
    for (auto& sound : sounds) {
        if (sound.clip->samples.empty()) continue;  // it is still being made
        latest = std::max(latest, sound.play);
        if (IsNew(sound)) voices.emplace_back(sound);
    }
    latestPlay = latest;
}

// A loop begins where the clock says, so that the bars of two meet.
Speaker::Voice::Voice(const Sound& sound)
    : sound(sound),
      next(sound.loops ? size_t(sound.position * Rate) % sound.clip->samples.size() : 0),
      heard(sound.loops ? 0 : sound.volume) {}

// The device lags behind the clock: what is about to end may do so.
bool Speaker::Voice::EndsByItself() const {
    return !sound.loops && next + size_t(sound.position * Rate) + Lag >= sound.clip->samples.size();
}

// The same recording several times at once would be one that is too loud.
bool Speaker::IsNew(const Sound& sound) const {
    if (!sound.loops && sound.play <= latestPlay) return false;
    return std::ranges::none_of(voices, [&](const Voice& voice) {
        auto& other = voice.sound;
        if (voice.isEnding) return false;
        if (sound.loops) return other.play == sound.play;
        return voice.next < TogetherFor && other.volume >= sound.volume && other.clip->samples == sound.clip->samples;
    });
}

void Speaker::Mix(float* samples, int count) {
    std::fill_n(samples, count * 2, 0.f);
    std::lock_guard guard(lock);
    for (auto& voice : voices) {
        auto& clip = voice.sound.clip->samples;
        for (int i = 0; i < count && !voice.isOver; ++i) {
            voice.heard += (voice.sound.volume - voice.heard) * 0.005f;
            samples[i * 2] += clip[voice.next] * voice.heard / 32768;
            if (++voice.next < clip.size()) continue;
            voice.next = 0;
            voice.isOver = !voice.sound.loops;
        }
        if (voice.isEnding && voice.heard < 0.001f) voice.isOver = true;
    }
    TurnDown(samples, count);
}

// A crowd of sounds grows no louder than the device can play: all of it follows the loudest sample of late.
void Speaker::TurnDown(float* samples, int count) {
    loudest *= std::exp2(-count / (SecondsToHalf * Rate));
    for (int i = 0; i < count; ++i) loudest = std::max(loudest, std::abs(samples[i * 2]));
    for (int i = 0; i < count; ++i) {
        gain += (Free / std::max(Free, loudest) - gain) * 0.02f;
        samples[i * 2] = samples[i * 2 + 1] = Limited(samples[i * 2] * gain);
    }
}

}
