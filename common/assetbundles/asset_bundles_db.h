#pragma once
#include "common/assetbundles/ab_manifest.h"

namespace Kestrova::Client {

// Which file of the game's content goes into which bundle. Whoever prepares the content server's files works with it.
class AssetBundlesDB {
public:
    MESSAGE(Asset, (String) name, (String) path, (String) extension);
    MESSAGE(Bundle,
        (String) key,
        (List<String>) bundleDependencies,
        (Map<String, Ref<Asset>>) assets);  // by path

    Map<String, Ref<Bundle>> bundles;  // by key

    void Load();  // from content/assetBundles.json
    void Parse(const String& text);
    void Save() const;

    // Moves a file into a bundle; one without a name takes it out of all.
    void SetAssetBundle(const String& path, const String& assetBundleName) const;
    static Ref<Asset> LoadAsset(const String& assetPath);
    // Gives the manifest an entry for each of these bundles and takes out all others.
    void UpdateManifest(const ABManifest& manifest) const;
};

}
