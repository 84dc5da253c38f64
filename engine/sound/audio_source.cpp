#include "engine/sound/audio_source.h"
#include <cmath>
#include "engine/time/clock.h"

namespace Engine {

static std::vector<AudioSource*> sources;

void AudioSource::OnWake() { sources.push_back(this); }
void AudioSource::OnDestroyed() { std::erase(sources, this); }

AudioSource::Run::Run(Ref<AudioClip> clip) : clip(std::move(clip)), begin(Clock::RealTime()) {
    static int last = 0;
    play = ++last;
}

bool AudioSource::Run::IsOver() const { return !clip || Clock::RealTime() - begin >= clip->Length(); }
float AudioSource::Run::Position() const { return float(std::fmod(Clock::RealTime() - begin, clip->Length())); }

void AudioSource::Play() { main = Run(clip); }

void AudioSource::PlayOnce(const Ref<AudioClip>& clip) {
    std::erase_if(others, [](auto& run) { return run.IsOver(); });
    others.push_back(Run(clip));
}

void AudioSource::Stop() {
    main.clip = nullptr;
    others.clear();
}

bool AudioSource::IsPlaying() const { return loop ? main.clip && !main.clip->samples.empty() : !main.IsOver(); }
float AudioSource::Position() const { return IsPlaying() ? main.Position() : 0; }

const std::vector<Sound>& AudioSource::Sounds() {
    static auto& sounds = *new std::vector<Sound>;  // asked for in each frame
    sounds.clear();
    for (auto* source : sources) {
        float volume = source->IsOn() ? source->volume : 0;
        if (source->IsPlaying())
            sounds.push_back({source->main.play, source->main.clip, source->Position(), source->loop, volume});
        for (auto& run : source->others)
            if (!run.IsOver()) sounds.push_back({run.play, run.clip, run.Position(), false, volume});
    }
    return sounds;
}

}
