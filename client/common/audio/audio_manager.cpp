#include "client/common/audio/audio_manager.h"
#include <cmath>
#include "base/log/log.h"
#include "base/values/make_tables.h"
#include "engine/outside/console.h"
#include "engine/scenes/scenes.h"
#include "framework/storage/storage.h"

namespace Kestrova::Client {

RECORD_TABLES(AudioState)

static const String AUDIO_STORAGE_KEY = "audio";

void AudioManager::OnWake() {
    BuildUp();
    go = Scenes::Make("[AUDIO]");
    for (auto* source : {&musicSource1, &musicSource2, &soundsSource, &environmentSource})
        *source = go->Add<AudioSource>();
    if (auto stored = storage->Find<AudioState>(AUDIO_STORAGE_KEY)) audioState = stored;
    ApplySwitches();
    Console::AddCommands(this);
}

void AudioManager::SetMusicEnabled(bool isEnabled) {
    audioState->musicEnabled = isEnabled;
    ApplySwitches();
}

void AudioManager::SetSoundsEnabled(bool isEnabled) {
    audioState->soundsEnabled = isEnabled;
    ApplySwitches();
}

void AudioManager::ApplySwitches() {
    musicSource1->SetEnabled(MusicEnabled());
    musicSource2->SetEnabled(MusicEnabled());
    soundsSource->SetEnabled(SoundsEnabled());
    environmentSource->SetEnabled(SoundsEnabled());
    for (auto& [clip, plays] : soundsCollection)
        for (auto& play : plays)
            if (play.source) play.source->SetEnabled(SoundsEnabled());
    storage->Put(AUDIO_STORAGE_KEY, audioState);
}

template <class Find> Ref<AudioClip> AudioManager::FirstOf(Find find) const {
    for (auto& db : audioDBs)
        if (Ref<AudioClip> clip = find(*db)) return clip;
    return nullptr;
}

Ref<AudioClip> AudioManager::FindSound(const String& clipKey) const {
    auto clip = FirstOf([&](AudioDB& db) { return db.GetSound(clipKey); });
    if (!clip) Log::Warning("Music with key {0} was not found, ignoring.", clipKey);
    return clip;
}

std::vector<Ref<AudioClip>> AudioManager::AllWithPrefix(const String& prefix) const {
    std::vector<Ref<AudioClip>> clips;
    for (auto& db : audioDBs)
        for (auto& clip : db->GetSoundsWithPrefix(prefix)) clips.push_back(clip);
    return clips;
}

std::vector<AudioManager::AudioPair>* AudioManager::PlaysOf(const Ref<AudioClip>& clip) {
    auto found = soundsCollection.find(clip.Get());
    return found == soundsCollection.end() ? nullptr : &found->second;
}

// Music

void AudioManager::PlayMusicLoop(const String& clipKey) { PlayMusic(*musicSource1, clipKey, MusicPlayback::Loop); }
void AudioManager::PlayAddMusicLoop(const String& clipKey) { PlayMusic(*musicSource2, clipKey, MusicPlayback::Loop); }
void AudioManager::PlayMusicOnce(const String& clipKey) { PlayMusic(*musicSource1, clipKey, MusicPlayback::Once); }

static void Begin(AudioSource& source, const Ref<AudioClip>& clip, bool loop) {
    if (!clip) return;
    source.clip = clip;
    source.loop = loop;
    source.volume = 1;
    source.Play();
}

void AudioManager::PlayMusic(AudioSource& source, const String& clipKey, MusicPlayback type) {
    auto clip = FirstOf([&](AudioDB& db) { return db.GetMusic(clipKey); });
    if (clip && fadingMusicTween) fadingMusicTween->Complete();  // it would turn down what begins on its source
    Begin(source, clip, type == MusicPlayback::Loop);
}

void AudioManager::PlayEnvironmentSound(const String& clipKey) {
    Begin(*environmentSource, FirstOf([&](AudioDB& db) { return db.GetEnvironmentSound(clipKey); }), true);
}

bool AudioManager::MusicIsPlaying() const { return musicSource1->IsPlaying() || musicSource2->IsPlaying(); }

AudioSource* AudioManager::GetCurrentMusicSource() const {
    return musicSource1->IsPlaying() ? musicSource1 : musicSource2->IsPlaying() ? musicSource2 : nullptr;
}

AudioSource* AudioManager::GetAdditiveMusicSource() const {
    if (musicSource1->IsPlaying() == musicSource2->IsPlaying()) return nullptr;
    return musicSource1->IsPlaying() ? musicSource2 : musicSource1;
}

void AudioManager::StopAllMusic() {
    if (fadingMusicTween) fadingMusicTween->Complete();
    musicSource1->Stop();
    musicSource2->Stop();
}

void AudioManager::PlayMusicOnMarker(const String& clipKey, float marker, bool withFade) {
    Stop(changeMusicRoutine);
    if (fadingMusicTween) fadingMusicTween->Complete();
    Link<AudioSource> current = GetCurrentMusicSource(), next = GetAdditiveMusicSource();
    if (!next) return;
    auto isOther = [&](AudioDB& db) {
        auto clip = db.GetMusic(clipKey);
        return clip == current->clip ? nullptr : clip;
    };
    if (!FirstOf(isOther)) return;
    float delay = marker - std::fmod(current->Position(), marker);
    changeMusicRoutine = DoAfterDelay(delay, [=, this] {
        if (!MusicIsPlaying()) return;
        PlayMusic(*next, clipKey, MusicPlayback::Loop);
        if (withFade)
            fadingMusicTween = Tween::To(current.Get(), current->volume, 0.f, 0.6f,
                                         {.onComplete = [=] { current->Stop(); }});
    });
}

// Short sounds

void AudioManager::PlaySound(const String& clipKey, bool single, std::optional<int> limit, SceneObject* go) {
    if (SoundsEnabled()) PlayOneShotSound(FindSound(clipKey), single, limit, go);
}

void AudioManager::PlayRandomSound(const String& prefix, bool single, std::optional<int> limit, SceneObject* go) {
    if (!SoundsEnabled()) return;
    if (prefix.IsNullOrEmpty()) return Log::Warning("Trying to get AudioDB elements with empty prefix");
    auto clip = FirstOf([&](AudioDB& db) { return db.GetRandomSound(prefix); });
    if (!clip) Log::Warning("There are no sound with {0} prefix", prefix);
    PlayOneShotSound(clip, single, limit, go);
}

void AudioManager::PlayPrefixSoundClampedBy(const String& prefix, int index, bool single, std::optional<int> limit,
                                            SceneObject* go) {
    auto clip = FirstOf([&](AudioDB& db) { return db.GetPrefixSoundClampedBy(prefix, index); });
    PlayOneShotSound(clip, single, limit, go);
}

void AudioManager::PlayPrefixSoundBy(const String& prefix, int index) {
    soundsSource->PlayOnce(FirstOf([&](AudioDB& db) { return db.GetPrefixSoundBy(prefix, index); }));
}

void AudioManager::PlayOneShotSound(const Ref<AudioClip>& clip, bool single, std::optional<int> limit,
                                    SceneObject* owner) {
    if (isDestroying || !SoundsEnabled() || !clip) return;
    Link<AudioSource> source = go->Add<AudioSource>();
    source->clip = clip;
    source->Play();

    bool isFirst = !HasThisSound(clip);
    auto& plays = soundsCollection[clip.Get()];
    if (single) StopAll(plays);
    plays.push_back({source, owner});
    Wait(clip->Length(), [=, this] { EndPlay(clip, source); });
    if (isFirst || !limit) return;
    for (auto& db : audioDBs)
        if (String prefix = db->GetPrefixByClip(*clip); !prefix.IsNullOrEmpty()) return CheckLimit(prefix, limit);
}

void AudioManager::PlaySoundDelayed(const String& clip, float delay) {
    Wait(delay, [=, this] { PlaySound(clip); });
}

void AudioManager::PlayRandomSoundDelayed(const String& prefix, float delay) {
    Wait(delay, [=, this] { PlayRandomSound(prefix); });
}

void AudioManager::Wait(float delay, std::function<void()> action) {
    if (!action) return Log::Warning("Trying execute null action with delay");
    if (delay < 0) return Log::Warning("Trying wait for negative time");
    DoAfterDelay(delay, std::move(action));
}

void AudioManager::StopSound(const String& clipKey, SceneObject* go) {
    if (!SoundsEnabled()) return;
    auto clip = FindSound(clipKey);
    auto* plays = PlaysOf(clip);
    if (!plays) return;
    if (!go) {
        StopAll(*plays);
        soundsCollection.erase(clip.Get());
        return;
    }
    auto play = std::find_if(plays->begin(), plays->end(), [&](auto& play) { return play.owner == go; });
    if (play == plays->end())
        return Log::Warning("Can't find an AudioPair with Object {0} and clip {1}", go->name, clipKey);
    StopOneShotSound(play->source);
    plays->erase(play);
}

void AudioManager::StopOneShotSound(AudioSource* source) {
    if (!source || !PlaysOf(source->clip)) return;
    source->Stop();
    Destroy(source);
}

void AudioManager::StopAll(std::vector<AudioPair>& plays) {
    for (auto& play : plays) StopOneShotSound(play.source);
    plays.clear();
}

void AudioManager::EndPlay(const Ref<AudioClip>& clip, const Link<AudioSource>& source) {
    StopOneShotSound(source);
    auto* plays = PlaysOf(clip);
    if (!plays) return;
    std::erase_if(*plays, [](auto& play) { return !play.source; });
    if (plays->empty()) soundsCollection.erase(clip.Get());
}

// Of each variant one play at most, so many short sounds may go on past the limit.
void AudioManager::CheckLimit(const String& prefix, std::optional<int> limit) {
    if (!limit) return;
    auto clips = AllWithPrefix(prefix);
    int excess = -*limit;
    for (auto& clip : clips)
        if (auto* plays = PlaysOf(clip)) excess += int(plays->size());
    for (auto& clip : clips) {
        auto* plays = PlaysOf(clip);
        if (excess <= 0 || !plays || plays->empty()) continue;
        StopOneShotSound(plays->front().source);
        plays->erase(plays->begin());
        --excess;
    }
}

void AudioManager::PlayLoopedSound(const String& clipName) {
    if (SoundsEnabled()) Begin(*soundsSource, FindSound(clipName), true);
}

void AudioManager::StopLoopedSound(const String& clipName) {
    auto clip = soundsSource->clip;
    auto isPlayed = [&](AudioDB& db) { return db.GetSound(clipName) == clip ? clip : nullptr; };
    if (!SoundsEnabled() || !FirstOf(isPlayed)) return;
    soundsSource->Stop();
    soundsSource->clip = nullptr;
    soundsSource->loop = false;
}

// Volumes

void AudioManager::ChangeSoundVolume(const String& clipKey, float volume, SceneObject* go) {
    if (SoundsEnabled()) ChangeVolume(FindSound(clipKey), volume, go);
}

void AudioManager::ChangePrefixSoundVolume(const String& prefix, float volume, SceneObject* go) {
    if (!SoundsEnabled()) return;
    auto clips = AllWithPrefix(prefix);
    if (clips.empty()) Log::Warning("Sounds with prefix {0} was not found, ignoring.", prefix);
    for (auto& clip : clips) ChangeVolume(clip, volume, go);
}

void AudioManager::ChangeVolume(const Ref<AudioClip>& clip, float volume, SceneObject* go) {
    auto* plays = PlaysOf(clip);
    if (isDestroying || !plays) return;
    if (!go) return ChangeVolumeForAllPairs(clip, volume);
    auto play = std::find_if(plays->begin(), plays->end(), [&](auto& play) { return play.owner == go; });
    if (play != plays->end() && play->source) play->source->volume = volume;
}

void AudioManager::ChangeVolumeForAllPairs(const Ref<AudioClip>& clip, float volume) {
    if (auto* plays = PlaysOf(clip))
        for (auto& play : *plays)
            if (play.source) play.source->volume = volume;
}

// Questions

std::optional<float> AudioManager::GetMinSoundTime(const String& clipKey) {
    auto* plays = PlaysOf(FirstOf([&](AudioDB& db) { return db.GetSound(clipKey); }));
    if (!plays) return {};
    std::optional<float> least;
    for (auto& play : *plays)
        if (play.source) least = std::min(play.source->Position(), least.value_or(play.source->Position()));
    return least;
}

bool AudioManager::IsSoundWithPrefixPlaying(const String& prefix) const {
    auto clips = AllWithPrefix(prefix);
    return std::any_of(clips.begin(), clips.end(), [&](auto& clip) { return HasThisSound(clip); });
}

}
