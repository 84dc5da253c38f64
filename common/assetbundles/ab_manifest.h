#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// A list of bundles, in the order in which they are loaded. The content server publishes one, one comes with the game,
// and the cache keeps one of what it holds.
struct ABManifest : Record {
    struct Bundle : Record {
        RECORD(Bundle,
            (String) key,        // its name, and its path on the server and in the cache
            (List<String>) bundleDependencies,
            (bool) isOptional,
            (String) hashKey,    // another one with other content; the server alone knows how it is made
            (int64_t) fileSize)  // -1 while it is unknown
        void SetDefaults() { fileSize = -1; }

        int64_t Megabytes() const { return fileSize / 1'048'576; }  // whole ones
    };

    RECORD(ABManifest, (List<Ref<Bundle>>) bundles, (String) version)
    void SetDefaults() { version = "0.0.0.0"; }

    // None, and a warning, when the text is no manifest. Skips bundles whose key would lead out of the cache.
    static Ref<ABManifest> LoadFromJson(const String& json);
    std::string ToJson() const;

    Ref<Bundle> Find(const String& key) const;  // the first one of this key, or none

    // For whoever prepares a manifest
    void RemoveUnused(const List<String>& usedBundles) const;
    Ref<ABManifest> CutOptionalBundles() const;
    void SetBundleSize(const String& key, int64_t fileSize) const;
};

}
