#include "engine/sound/audio_source.h"
#include "engine/sound/speaker.h"
#include "tests/support/scene_test.h"

using namespace Engine;

using AudioSourceTest = SceneTest;

TEST_F(AudioSourceTest, RunsWithTheClockAndIsMuteWhileSwitchedOff) {
    Show(R"(
Music: AudioSource loop
Click: AudioSource clip=battle_win volume=0.5
)");
    auto* music = Get<AudioSource>("Music");
    auto* click = Get<AudioSource>("Click");
    music->clip = New<AudioClip>();
    music->clip->samples.resize(7.5 * AudioClip::Rate);
    EXPECT_TRUE(AudioSource::Sounds().empty());
    music->Play();
    click->Play();
    Run(10);
    EXPECT_NEAR(music->Position(), 1, 0.001);
    ASSERT_EQ(AudioSource::Sounds().size(), 2u);
    EXPECT_EQ(AudioSource::Sounds()[1].volume, 0.5f);

    music->SetEnabled(false);
    EXPECT_EQ(AudioSource::Sounds()[0].volume, 0);
    Run(70);
    EXPECT_NEAR(music->Position(), 0.5, 0.001) << "a loop of 7.5 seconds";
    EXPECT_FALSE(click->IsPlaying());
    music->SetEnabled(true);
    EXPECT_EQ(AudioSource::Sounds()[0].volume, 1);
    music->Stop();
    EXPECT_TRUE(AudioSource::Sounds().empty());
    click->Play();
    Clock::Skip(10);
    EXPECT_EQ(AudioSource::Sounds().size(), 1u) << "also after a long frame";
    Run(1);
    EXPECT_TRUE(AudioSource::Sounds().empty());
}
