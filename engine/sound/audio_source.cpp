#include "engine/sound/audio_source.h"
#include <cmath>
#include "engine/sound/speaker.h"
#include "engine/time/clock.h"

namespace Engine {

static std::vector<AudioSource*> sources;

void AudioSource::OnWake() { sources.push_back(this); }
void AudioSource::OnDestroyed() { std::erase(sources, this); }

AudioSource::Run::Run(Ref<AudioClip> clip)
    : clip(std::move(clip)), begin(Clock::RealTime()), frame(Clock::FrameCount()) {
    static int last = 0;
    play = ++last;
}

double AudioSource::Run::Age() const { return Clock::RealTime() - begin; }
// A short one lasts at least until the speaker hears of it, at the end of the frame; one that is still being made can't
// be over.
bool AudioSource::Run::IsOver() const {
    return !clip || (!clip->samples.empty() && Age() >= clip->Length() && frame != Clock::FrameCount());
}

void AudioSource::Play() { main = Run(clip); }

void AudioSource::PlayOnce(const Ref<AudioClip>& clip) {
    std::erase_if(others, [](auto& run) { return run.IsOver(); });
    others.push_back(Run(clip));
}

void AudioSource::Stop() {
    main.clip = nullptr;
    others.clear();
}

bool AudioSource::IsPlaying() const { return loop ? bool(main.clip) : !main.IsOver(); }
float AudioSource::Position() const {
    if (!IsPlaying()) return 0;
    float length = main.clip->Length();
    return float(loop && length ? std::fmod(main.Age(), length) : main.Age());
}

const std::vector<Sound>& AudioSource::Sounds() {
    static auto& sounds = *new std::vector<Sound>;  // asked for in each frame
    sounds.clear();
    for (auto* source : sources) {
        float volume = source->IsOn() ? source->volume : 0;
        if (source->IsPlaying())
            sounds.push_back({source->main.play, source->main.clip, source->Position(), source->loop, volume});
        for (auto& run : source->others)
            if (!run.IsOver()) sounds.push_back({run.play, run.clip, float(run.Age()), false, volume});
    }
    return sounds;
}

}
