#pragma once
#include "engine/objects/component.h"
#include "engine/sound/clip.h"

namespace Engine {

struct Sound;

// Plays one clip at a time, and short ones beside it. Where it stands in the clip follows the clock, with or without a
// sound device. Switched off it is mute but runs on, so that music is back when the player switches it on.
class AudioSource : public Component {
public:
    CLASS(AudioSource, Component)
    FIELDS(
        (Ref<AudioClip>) clip,
        (bool) loop,
        (float, 1) volume)
    CALLS(Play, Stop)

    void Play();  // from the beginning
    void PlayOnce(const Ref<AudioClip>& clip);  // beside the other
    void Stop();
    bool IsPlaying() const;
    float Position() const;  // in seconds

    // All that is to be heard at the moment.
    static const std::vector<Sound>& Sounds();

    void OnWake() override;
    void OnDestroyed() override;

private:
    struct Run {
        explicit Run(Ref<AudioClip> clip = nullptr);
        bool IsOver() const;
        double Age() const;  // in seconds

        Ref<AudioClip> clip;
        int play;
        double begin;
        int64_t frame;
    };

    Run main;  // another clip takes the next Play
    std::vector<Run> others;
};

}
