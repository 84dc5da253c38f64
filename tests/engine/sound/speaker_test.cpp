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

TEST(Speaker, AddsUpWhatBeginsFadesAndEnds) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Speaker speaker;
    Sound once = {.play = 1, .clip = Tone(1000000), .position = 0, .loops = false, .volume = 1};
    Sound loop = {.play = 2, .clip = Tone(10), .position = 0, .loops = true, .volume = 1};
    speaker.Play({once, loop});
    EXPECT_NEAR(Loudest(speaker, 100), 0.5f, 0.001f);
    loop.volume = 0.5f;
    speaker.Play({once, loop});
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.375f, 0.001f);
    speaker.Play({once});
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.25f, 0.001f);
}

TEST(Speaker, ACrowdStaysWithinWhatTheDevicePlays) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Speaker speaker;
    std::vector<Sound> crowd;
    float before = 0;
    for (int play = 1; play <= 8; ++play) {
        crowd.push_back({.play = play, .clip = Tone(10), .position = 0, .loops = true, .volume = 1});
        speaker.Play(crowd);
        float now = Loudest(speaker, 100);
        EXPECT_GT(now, before);
        before = now;
    }
    EXPECT_LE(before, 1);
}

TEST(Speaker, RunsSilentlyWithoutADevice) {
    setenv("SDL_AUDIODRIVER", "none at all", true);
    Speaker speaker;
    speaker.Play({{.play = 1, .clip = Tone(10), .position = 0, .loops = true, .volume = 1}});
    EXPECT_EQ(Loudest(speaker, 100), 0);
}
