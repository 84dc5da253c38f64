#include "engine/sound/audio_source.h"
#include <cmath>
#include "engine/time/clock.h"

namespace Engine {

static std::vector<AudioSource*> sources;

void AudioSource::OnWake() { sources.push_back(this); }
void AudioSource::OnDestroyed() { std::erase(sources, this); }

void AudioSource::Play() {
    static int last = 0;
    play = ++last;
    playing = clip;
    begin = Clock::RealTime();
}

bool AudioSource::IsPlaying() const {
    return playing && (loop || Clock::RealTime() - begin < playing->Length());
}

float AudioSource::Position() const {
    if (!IsPlaying() || playing->samples.empty()) return 0;
    return float(std::fmod(Clock::RealTime() - begin, playing->Length()));
}

std::vector<Sound> AudioSource::Sounds() {
    std::vector<Sound> sounds;
    for (auto* source : sources)
        if (source->IsPlaying())
            sounds.push_back({source->play, source->playing, source->Position(), source->loop,
                              source->IsOn() ? source->volume : 0});
    return sounds;
}

}
