#pragma once
#include <functional>
#include "common/assetbundles/ab_manifest.h"
#include "engine/objects/component.h"

namespace Kestrova::Client {

PLAIN_ENUM(AssetBundleError, NoError, NoInternet, InsufficientSpace, PackedAssetsBroken)

// The bundles that lie on the device, in a folder of their own beside a manifest that tells what they are.
class AssetBundlesCache {
public:
    using OnComplete = std::function<void(AssetBundleError)>;

    // Removes damaged files and adds the bundles that come with the game. Tells PackedAssetsBroken for each of these
    // that can't be had, and at last NoError.
    void Init(Component& carrier, OnComplete onComplete);
    Ref<ABManifest> Manifest;  // none until then

    // With this content, if a hash is given.
    bool HasBundleInCache(const String& key, const String& hash = nullptr) const;
    // Enters a file that has just been written.
    void SaveAssetBundleToCache(const String& key, const String& hashKey) const;
    void SaveManifest() const;
    void Clear() const;  // removes all

    static std::string GetSavePath(const String& key);
    static int64_t SizeOf(const String& key);  // in bytes; -1 when there is no file
    static void RemoveFile(const String& key);
    static std::string GetPackagedAssetsPath(const String& localPath);  // below content/
    static List<String> GetFilesInDirectory(const String& folderPath);  // also those below, last

private:
    Routine Fill(OnComplete onComplete);
};

}
