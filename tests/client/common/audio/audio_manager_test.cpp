#include "client/common/audio/audio_manager.h"
#include <gtest/gtest.h>
#include "base/text/format.h"
#include "client/common/audio/audio_volume_handler.h"
#include "client/common/audio/button_click_audio.h"
#include "engine/outside/console.h"
#include "engine/scenes/find.h"
#include "engine/sound/speaker.h"
#include "framework/storage/storage.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

const char* const scene = R"(
Camera tag=MainCamera: Camera
Audio: AudioManager audioDBs=common|battle|squads
Squad
    Ears: AudioVolumeHandler target=Squad clipKeyPrefixes=battle_attack_rookie
Button: Button + ButtonClickAudio
)";

class AudioManagerTest : public testing::Test {
protected:
    struct Started : FreshCore {
        Started() {
            Content("scenes/battle", scene);
            Content("scenes/quiet", "Nothing");
            Start<Storage>();
        }
    };

    void SetUp() override { Enter("battle"); }
    void Enter(const char* name) {
        Scenes::Load(name);
        game.Frames(2);
    }
    AudioManager& Audio() { return *FindFirst<AudioManager>(); }

    // What is to be heard now, "battle_music_1 battle_win*0.5", without what is mute.
    std::string Heard() {
        std::string heard;
        for (auto& sound : AudioSource::Sounds()) {
            if (sound.volume == 0) continue;
            heard += (heard.empty() ? "" : " ") + sound.clip->name.Text();
            if (sound.volume != 1) heard += Format("*{0:F1}", sound.volume);
        }
        return heard;
    }
    std::string After(float seconds) {
        game.Frames(int(seconds / 0.05f + 0.5f), 0.05f);
        return Heard();
    }

    Started game;
};

}

TEST_F(AudioManagerTest, MusicChangesAtTheEndOfABar) {
    auto& audio = Audio();
    audio.PlayMusicOnMarker("battle_music_1", 3.75f, true);
    EXPECT_EQ(After(5), "") << "only what plays gives way";

    audio.PlayMusicLoop("battle_music_1");
    After(10);
    audio.PlayMusicOnMarker("battle_music_1", 3.75f, true);
    audio.PlayMusicOnMarker("battle_music_1_can_lose", 3.75f, true);
    audio.PlayMusicOnMarker("battle_music_1_can_win", 3.75f, true);  // the latest wish counts
    EXPECT_EQ(After(1.2f), "battle_music_1");
    EXPECT_EQ(After(0.3f), "battle_music_1*0.5 battle_music_1_can_win");
    EXPECT_EQ(After(0.5f), "battle_music_1_can_win");
    EXPECT_EQ(audio.GetCurrentMusicSource()->clip->name, "battle_music_1_can_win");

    audio.PlayMusicOnMarker("battle_music_1", 3.75f, true);
    EXPECT_EQ(After(3.2f), "battle_music_1 battle_music_1_can_win*0.6");
    audio.PlayMusicOnMarker("battle_music_1_can_lose", 3.75f, false);  // completes the fade first
    EXPECT_EQ(Heard(), "battle_music_1");
    EXPECT_EQ(After(4), "battle_music_1 battle_music_1_can_lose") << "without a fade both go on";
    audio.StopAllMusic();
    EXPECT_FALSE(audio.MusicIsPlaying());
    EXPECT_EQ(After(5), "");

    audio.PlayMusicLoop("battle_music_1");
    audio.PlayMusicOnMarker("battle_music_1_can_win", 3.75f, true);
    After(4);
    audio.PlayMusicLoop("battle_music_1_can_lose");  // on the source that fades
    EXPECT_EQ(After(2), "battle_music_1_can_lose battle_music_1_can_win");
}

TEST_F(AudioManagerTest, SwitchesAreStoredAndSilenceWhatPlays) {
    Audio().PlayMusicLoop("battle_music_1");
    Audio().PlayEnvironmentSound("forest_enviroment");
    Audio().PlayRandomSound("battle_win");  // of which there is one
    Audio().PlayMusicLoop("no_such_music");
    EXPECT_EQ(Heard(), "battle_music_1 forest_enviroment battle_win");
    Audio().SetSoundsEnabled(false);
    Audio().PlaySound("battle_lose");
    Audio().PlayRandomSound("battle_attack_rookie");
    EXPECT_EQ(Heard(), "battle_music_1");
    Audio().SetMusicEnabled(false);
    EXPECT_EQ(Heard(), "");
    EXPECT_EQ(game.Get<Storage>()->GetSerialized("audio"), R"({"musicEnabled":false,"soundsEnabled":false})");

    game.Restart<Storage>();
    Enter("battle");
    EXPECT_FALSE(Audio().MusicEnabled() || Audio().SoundsEnabled());
    Audio().PlayMusicLoop("battle_music_1");
    EXPECT_EQ(After(1), "");
    Audio().SetMusicEnabled(true);
    EXPECT_EQ(Heard(), "battle_music_1") << "it ran on silently";
}

TEST_F(AudioManagerTest, AStoredSwitchThatCantBeReadIsOn) {
    game.Get<Storage>()->PutSerialized("audio", "nonsense");
    Enter("battle");
    Audio().PlayMusicLoop("battle_music_1");
    EXPECT_EQ(Heard(), "battle_music_1");
}

TEST_F(AudioManagerTest, ShortSoundsAreTrackedLimitedAndStopped) {
    auto& audio = Audio();
    auto* squad = FindByName("Squad");
    auto* other = FindByName("Button");
    auto clip = FindClip("battle_win");
    audio.PlaySound("battle_win");
    EXPECT_EQ(After(0.5f), "battle_win");
    audio.PlaySound("battle_win", false, {}, squad);
    audio.PlaySound("battle_win", false, {}, other);
    EXPECT_EQ(audio.GetMinSoundTime("battle_win"), 0);
    audio.ChangeSoundVolume("battle_win", 0.5f, squad);
    EXPECT_EQ(Heard(), "battle_win battle_win*0.5 battle_win");
    audio.StopSound("battle_win", other);
    EXPECT_EQ(Heard(), "battle_win battle_win*0.5");
    audio.PlaySound("battle_win", true);
    EXPECT_EQ(Heard(), "battle_win") << "a single one stops the others";
    EXPECT_TRUE(audio.IsSoundWithPrefixPlaying("battle_w"));
    EXPECT_EQ(After(clip->Length() + 0.1f), "");
    EXPECT_FALSE(audio.HasThisSound(clip));
    EXPECT_EQ(FindByName("[AUDIO]")->GetAll<AudioSource>().size(), 4u) << "a source that ended is gone";

    // The limit counts all variants together, and takes one play of each.
    auto rookie = [&](int variant) { audio.PlaySound(Format("battle_attack_rookie_{0}", variant), false, 2); };
    rookie(1), rookie(2);
    EXPECT_EQ(Heard(), "battle_attack_rookie_1 battle_attack_rookie_2");
    rookie(1);
    EXPECT_EQ(Heard(), "battle_attack_rookie_2 battle_attack_rookie_1");
    rookie(2);
    EXPECT_EQ(Heard(), "battle_attack_rookie_2 battle_attack_rookie_2");
}

TEST_F(AudioManagerTest, LoopedAndDelayedSounds) {
    auto& audio = Audio();
    audio.PlayLoopedSound("battle_card_begin_drag");
    EXPECT_EQ(After(5), "battle_card_begin_drag");
    audio.StopLoopedSound("battle_win");
    EXPECT_EQ(Heard(), "battle_card_begin_drag");
    audio.StopLoopedSound("battle_card_begin_drag");
    EXPECT_EQ(Heard(), "");

    audio.PlaySoundDelayed("battle_win", 0.5f);
    EXPECT_EQ(After(0.4f), "");
    EXPECT_EQ(After(0.2f), "battle_win");
    audio.PlaySoundDelayed("battle_lose", 0);
    EXPECT_EQ(Heard(), "battle_win battle_lose");
    game.TakeLog();
    audio.Wait(-1, [] { ADD_FAILURE(); });
    audio.Wait(1, nullptr);
    audio.PlayRandomSound("");
    audio.PlaySound("nothing");
    EXPECT_EQ(game.TakeLog(), "warning: <b>[AudioManager]</b> Trying wait for negative time\n"
                              "warning: <b>[AudioManager]</b> Trying execute null action with delay\n"
                              "warning: <b>[AudioManager]</b> Trying to get AudioDB elements with empty prefix\n"
                              "warning: <b>[AudioManager]</b> Music with key \"nothing\" was not found, ignoring.\n");
}

TEST_F(AudioManagerTest, WhatWasPlannedEndsWithItsScene) {
    Audio().PlayMusicLoop("battle_music_1");
    Audio().PlaySound("battle_win");
    Audio().PlaySoundDelayed("battle_lose", 0.5f);
    Audio().Wait(0.5f, [] { ADD_FAILURE(); });
    Audio().PlayMusicOnMarker("battle_music_1_can_win", 3.75f, true);
    game.TakeLog();
    Enter("quiet");
    EXPECT_EQ(After(5), "");
    EXPECT_EQ(game.TakeLog(), "");
}

TEST_F(AudioManagerTest, ASquadIsQuieterFromAfar) {
    auto* squad = FindByName("Squad");
    auto play = [&](Vector3 place) {
        squad->SetWorldPosition(place);
        Audio().PlaySound("battle_attack_rookie_1", true, {}, squad);
        return After(0.05f);
    };
    EXPECT_EQ(play({0, 0, 20}), "battle_attack_rookie_1");
    EXPECT_EQ(play({0, 0, 47.5f}), "battle_attack_rookie_1*0.5");
    EXPECT_EQ(play({0, 0, 80}), "");
    EXPECT_EQ(play({40, 0, 20}), "") << "outside the picture";
}

TEST_F(AudioManagerTest, ButtonsClickAndTheConsolePlays) {
    FindByName("Button")->Get<Button>()->onClick();
    EXPECT_EQ(Heard(), "common_simple_click");
    EXPECT_TRUE(Console::Run("PlaySound battle_win"));
    EXPECT_EQ(Heard(), "common_simple_click battle_win");
}

}
