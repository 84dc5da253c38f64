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
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.5f, 0.001f);
    loop.volume = 0.5f;
    speaker.Play({once, loop});
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.375f, 0.001f);
    speaker.Play({once});
    speaker.Play({once, loop});
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.375f, 0.001f) << "back at once, and still only one";
    speaker.Play({once});
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.25f, 0.001f);
}

TEST(Speaker, TurnsACrowdDownAsAWhole) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Speaker speaker;
    std::vector<Sound> crowd;
    for (int play = 1; play <= 8; ++play)
        crowd.push_back({.play = play, .clip = Tone(10), .position = 0, .loops = true, .volume = 1});
    speaker.Play(crowd);
    Loudest(speaker, 4000);
    EXPECT_NEAR(Loudest(speaker, 100), 0.5f, 0.01f);
    speaker.Play({crowd[0]});
    for (int heard = 0; heard < 3 * AudioClip::Rate; heard += 1024) Loudest(speaker, 1024);  // as the device asks
    EXPECT_NEAR(Loudest(speaker, 100), 0.25f, 0.001f) << "and comes back";
}

TEST(Speaker, BeginsShortSoundsWithTheirFirstSample) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Speaker speaker;
    auto swelling = New<AudioClip>();
    for (int i = 0; i < 300000; ++i) swelling->samples.push_back(int16_t(i / 20));
    speaker.Play({{.play = 1, .clip = swelling, .position = 4, .loops = false, .volume = 1}});
    EXPECT_LT(Loudest(speaker, 4000), 0.1f) << "however late it is";
    speaker.Play({{.play = 2, .clip = swelling, .position = 4, .loops = true, .volume = 1}});
    EXPECT_GT(Loudest(speaker, 4000), 0.2f) << "a loop keeps to the clock";
}

TEST(Speaker, BeginsWhatIsStillBeingMadeOnceItIsThere) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Speaker speaker;
    Sound song = {.play = 1, .clip = Tone(0), .position = 0, .loops = false, .volume = 1};
    speaker.Play({song});
    EXPECT_EQ(Loudest(speaker, 1000), 0);
    song.clip->samples = Tone(100000)->samples;
    speaker.Play({song});
    EXPECT_GT(Loudest(speaker, 1000), 0.1f);
}

TEST(Speaker, BeginsTheSameOnlyOnce) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Speaker speaker;
    std::vector<Sound> together;
    for (auto clip = Tone(2000); together.size() < 5;)
        together.push_back({.play = int(together.size()) + 1, .clip = clip, .loops = false, .volume = 1});
    speaker.Play(together);
    EXPECT_LE(Loudest(speaker, 1000), 0.25f) << "at the same time";
    Loudest(speaker, 1000);
    speaker.Play(together);
    EXPECT_EQ(Loudest(speaker, 1000), 0) << "after its end";
}

TEST(Speaker, RunsSilentlyWithoutADevice) {
    setenv("SDL_AUDIODRIVER", "none at all", true);
    Speaker speaker;
    speaker.Play({{.play = 1, .clip = Tone(10), .position = 0, .loops = true, .volume = 1}});
    EXPECT_EQ(Loudest(speaker, 100), 0);
}
