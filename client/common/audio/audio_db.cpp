#include "client/common/audio/audio_db.h"
#include "base/log/check.h"
#include "common/extensions/random_order.h"

namespace Kestrova::Client {

static Ref<AudioClip> FindClipOf(const List<String>& keys, const String& key) {
    return keys.Contains(key) ? FindClip(key) : nullptr;
}

Ref<AudioClip> AudioDB::GetMusic(const String& key) const { return FindClipOf(musicKeys, key); }
Ref<AudioClip> AudioDB::GetEnvironmentSound(const String& key) const { return FindClipOf(environmentKeys, key); }
Ref<AudioClip> AudioDB::GetSound(const String& key) const { return FindClipOf(soundKeys, key); }

static List<String> KeysWithPrefix(const List<String>& all, const String& prefix) {
    List<String> keys;
    for (auto& key : all)
        if (key.StartsWith(prefix)) keys.Add(key);
    return keys;
}

List<String> AudioDB::GetClipKeysWithPrefix(const String& prefix) const {
    Check::False(prefix.IsNullOrEmpty(), "GetClipKeysWithPrefix: Trying to get sounds with null/empty prefix");
    return KeysWithPrefix(soundKeys, prefix);
}

List<Ref<AudioClip>> AudioDB::GetSoundsWithPrefix(const String& prefix) const {
    Check::False(prefix.IsNullOrEmpty(), "GetSoundsWithPrefix: Trying to get sounds with null/empty prefix");
    List<Ref<AudioClip>> clips;
    for (auto& key : soundKeys)
        if (key.StartsWith(prefix)) clips.Add(FindClip(key));
    return clips;
}

Ref<AudioClip> AudioDB::GetRandomSound(const String& prefix) const {
    auto fits = [&](auto& key) { return key.StartsWith(prefix); };
    int count = 0;
    for (auto& key : soundKeys) count += fits(key);
    int left = count ? Random::Range(0, count) : 0;
    for (auto& key : soundKeys)
        if (fits(key) && left-- == 0) return FindClip(key);
    return nullptr;
}

Ref<AudioClip> AudioDB::GetRandomSound(const List<String>& keys) const {
    List<Ref<AudioClip>> clips;
    for (auto& key : keys)
        if (auto clip = GetSound(key)) clips.Add(clip);
    return RandomOrDefault(clips);
}

Ref<AudioClip> AudioDB::GetPrefixSoundBy(const String& prefix, int index) const {
    auto clips = GetSoundsWithPrefix(prefix);
    return index < clips.Count() ? clips[index] : nullptr;
}

Ref<AudioClip> AudioDB::GetPrefixSoundClampedBy(const String& prefix, int index) const {
    auto clips = GetSoundsWithPrefix(prefix);
    return clips.IsEmpty() ? nullptr : clips[std::clamp(index, 0, clips.Count() - 1)];
}

String AudioDB::GetPrefixByClip(const AudioClip& clip) const {
    if (!soundKeys.Contains(clip.name)) return "";
    return clip.name.Text().substr(0, clip.name.size() - 2);
}

void ReadValue(ValueReader& reader, Ref<AudioDB>& db) {
    auto keys = [&](const char* file) { return ClipNames(reader.text + "/" + file); };
    db = New<AudioDB>();
    db->musicKeys = keys("music");
    db->environmentKeys = keys("environment");
    db->soundKeys = keys("sounds");
    if (db->musicKeys.IsEmpty() && db->environmentKeys.IsEmpty() && db->soundKeys.IsEmpty())
        reader.Fail("a folder below content/sounds/");
}

}
