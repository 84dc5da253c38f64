#pragma once
#include "base/values/date_time.h"
#include "common/assetbundles/ab_manifest.h"

namespace Kestrova::Client {

// How the content server's files are prepared.
MESSAGE(AssetBundlesBuildManifest,
    (List<String>) excludedFolders,
    (List<String>) excludedMeta,
    (String) toServerPath,
    (String) toBuildPath);

// What each file needs, and what needs it.
struct ReverseDependencyDatabase {
    Map<String, List<String>> reverseDependencies;
    Map<String, List<String>> dependencies;
    DateTime lastGenerationTime;
};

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
