#pragma once
#include <optional>
#include <unordered_map>
#include "client/common/audio/audio_db.h"
#include "common/base_behaviour.h"
#include "engine/motion/tween.h"
#include "engine/sound/audio_source.h"

namespace Vantrel { class Storage; }

namespace Kestrova::Client {

// What the player wants to hear, as it is stored.
struct AudioState : Record {
    RECORD(AudioState, (bool) musicEnabled, (bool) soundsEnabled)
};

PLAIN_ENUM(MusicPlayback, None, Once, Loop)

// Plays everything by key: music, which can change in step with its bars, one environment sound, and short sounds,
// which can be limited, stopped and made quieter for the object that they belong to. Each scene has its own, with the
// databases that it plays from; the player's two switches hold for all.
class AudioManager : public BaseBehaviour {
public:
    CLASS(AudioManager, BaseBehaviour)
    static constexpr int order = -500;  // others play something as they wake
    NEEDS((Storage*) storage)
    FIELDS((List<Ref<AudioDB>>) audioDBs)  // the first that has a key wins
    CALLS(PlayMusicLoop, PlayAddMusicLoop, PlayMusicOnce, PlaySound, PlayRandomSound, PlaySoundDelayed,
          PlayRandomSoundDelayed, PlayPrefixSoundBy, PlayPrefixSoundClampedBy)

    bool MusicEnabled() const { return audioState->musicEnabled; }
    void SetMusicEnabled(bool isEnabled);
    bool SoundsEnabled() const { return audioState->soundsEnabled; }
    void SetSoundsEnabled(bool isEnabled);

    void PlayMusicLoop(const String& clipKey);
    void PlayAddMusicLoop(const String& clipKey);  // beside the other music
    void PlayMusicOnce(const String& clipKey);
    void PlayMusic(AudioSource& source, const String& clipKey, MusicPlayback type);
    // Changes to other music when that which plays reaches the next multiple of `marker` seconds.
    void PlayMusicOnMarker(const String& clipKey, float marker, bool withFade);
    bool MusicIsPlaying() const;
    void StopAllMusic();
    AudioSource* GetCurrentMusicSource() const;   // none while it is quiet
    AudioSource* GetAdditiveMusicSource() const;  // the free one, while one of the two plays

    void PlayEnvironmentSound(const String& clipKey);

    // Short sounds. `single` stops those that already play the same; `limit` stops the oldest of all variants if there
    // are more; `go` is the object to which the sound belongs.
    void PlaySound(const String& clipKey, bool single = false, std::optional<int> limit = {},
                   SceneObject* go = nullptr);
    void PlayRandomSound(const String& prefix, bool single = false, std::optional<int> limit = {},
                         SceneObject* go = nullptr);
    void PlayPrefixSoundClampedBy(const String& prefix, int index, bool single = false, std::optional<int> limit = {},
                                  SceneObject* go = nullptr);
    void PlayPrefixSoundBy(const String& prefix, int index);
    void PlayOneShotSound(const Ref<AudioClip>& clip, bool single = false, std::optional<int> limit = {},
                          SceneObject* go = nullptr);
    void PlaySoundDelayed(const String& clip, float delay);
    void PlayRandomSoundDelayed(const String& prefix, float delay);
    void Wait(float delay, std::function<void()> action);  // which never comes once the scene is left
    void StopSound(const String& clipKey, SceneObject* go = nullptr);
    void StopOneShotSound(AudioSource* source);
    void CheckLimit(const String& prefix, std::optional<int> limit);

    void PlayLoopedSound(const String& clipName);  // one at a time
    void StopLoopedSound(const String& clipName);

    void ChangeSoundVolume(const String& clipKey, float volume, SceneObject* go = nullptr);
    void ChangePrefixSoundVolume(const String& prefix, float volume, SceneObject* go = nullptr);
    void ChangeVolume(const Ref<AudioClip>& clip, float volume, SceneObject* go = nullptr);
    void ChangeVolumeForAllPairs(const Ref<AudioClip>& clip, float volume);

    bool HasThisSound(const Ref<AudioClip>& clip) const { return soundsCollection.contains(clip.Get()); }
    std::optional<float> GetMinSoundTime(const String& clipKey);  // how far the latest play of it is
    bool IsSoundWithPrefixPlaying(const String& prefix) const;

    void OnWake() override;
    void OnDisabled() override { isDestroying = true; }

private:
    struct AudioPair {
        Link<AudioSource> source;
        Link<SceneObject> owner;
    };

    void ApplySwitches();
    template <class Find> Ref<AudioClip> FirstOf(Find find) const;
    Ref<AudioClip> FindSound(const String& clipKey) const;
    std::vector<Ref<AudioClip>> AllWithPrefix(const String& prefix) const;
    std::vector<AudioPair>* PlaysOf(const Ref<AudioClip>& clip);  // none when it doesn't play
    void StopAll(std::vector<AudioPair>& plays);
    void EndPlay(const Ref<AudioClip>& clip, const Link<AudioSource>& source);

    Ref<AudioState> audioState = New<AudioState>(true, true);
    Link<SceneObject> go;  // carries all sources
    Link<AudioSource> musicSource1, musicSource2, soundsSource, environmentSource;
    // The short sounds that play, the oldest first. An empty list belongs to one that was stopped before its end.
    std::unordered_map<const AudioClip*, std::vector<AudioPair>> soundsCollection;
    RoutineHandle changeMusicRoutine = 0;
    Ref<Tween> fadingMusicTween;
    bool isDestroying = false;
};

}
