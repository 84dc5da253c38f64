#pragma once
#include "base/values/list.h"
#include "engine/objects/values.h"
#include "engine/sound/clip.h"

namespace Kestrova::Client {

// Which sounds a scene can play: those that the files "music", "environment" and "sounds" of one folder below
// content/sounds/ hold. Their names there are the keys. Variants of a sound differ in their last two characters only:
// "battle_die_rangers_1", "battle_die_rangers_2".
class AudioDB : public Shared {
public:
    List<String> musicKeys, environmentKeys, soundKeys;

    // None when the database has no such key.
    Ref<AudioClip> GetMusic(const String& key) const;
    Ref<AudioClip> GetEnvironmentSound(const String& key) const;
    Ref<AudioClip> GetSound(const String& key) const;

    // Sounds whose keys begin so. An empty prefix throws.
    List<String> GetClipKeysWithPrefix(const String& prefix) const;
    List<Ref<AudioClip>> GetSoundsWithPrefix(const String& prefix) const;
    Ref<AudioClip> GetRandomSound(const String& prefix) const;
    Ref<AudioClip> GetRandomSound(const List<String>& keys) const;
    Ref<AudioClip> GetPrefixSoundBy(const String& prefix, int index) const;         // none past the last one
    Ref<AudioClip> GetPrefixSoundClampedBy(const String& prefix, int index) const;  // the last one instead

    // What all variants of the clip's sound begin with; empty for a clip of another database.
    String GetPrefixByClip(const AudioClip& clip) const;
};

void ReadValue(ValueReader& reader, Ref<AudioDB>& db);  // a scene names the folder

}
