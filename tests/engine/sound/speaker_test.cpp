#include "engine/sound/speaker.h"
#include <gtest/gtest.h>

using namespace Engine;

namespace {

float Loudest(Speaker& speaker, int count) {
    std::vector<float> samples(count * 2);
    speaker.Mix(samples.data(), count);
    return *std::max_element(samples.begin(), samples.end());
}

Ref<AudioClip> Tone(size_t samples) {
    auto clip = New<AudioClip>();
    clip->samples.assign(samples, 8192);  // a quarter of the greatest
    return clip;
}

}

TEST(Speaker, AddsUpVoicesThatLoopFadeAndStop) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Speaker speaker;
    speaker.Start(Tone(100000), false, 1);
    auto loop = speaker.Start(Tone(10), true, 1);
    EXPECT_NEAR(Loudest(speaker, 100), 0.5f, 0.001f);
    speaker.SetVolume(loop, 0.5f);
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.375f, 0.001f);
    speaker.Stop(loop);
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.25f, 0.001f);
}

TEST(Speaker, RunsSilentlyWithoutADevice) {
    setenv("SDL_AUDIODRIVER", "none at all", true);
    Speaker speaker;
    auto voice = speaker.Start(Tone(10), true, 1);
    speaker.SetVolume(voice, 0.5f);
    speaker.Stop(voice);
    EXPECT_EQ(Loudest(speaker, 100), 0);
}
