#include "common/assetbundles/asset_bundles_cache.h"
#include <filesystem>
#include "base/files/safe_file.h"
#include "base/log/log.h"
#include "common/platform_remote_service.h"
#include "engine/outside/console.h"
#include "engine/outside/folders.h"
#include "engine/scenes/resources.h"

namespace Kestrova::Client {

std::string AssetBundlesCache::GetSavePath(const String& key) {
    return Folders::persistent + "/AssetBundles/" + key.Text();
}
std::string AssetBundlesCache::GetPackagedAssetsPath(const String& localPath) { return "bundles/" + localPath.Text(); }

List<String> AssetBundlesCache::GetFilesInDirectory(const String& folderPath) {
    List<String> files, below;
    for (auto& entry : std::filesystem::directory_iterator(folderPath.Text())) {
        if (entry.is_directory()) below.AddRange(GetFilesInDirectory(entry.path().string()));
        else files.Add(entry.path().string());
    }
    files.AddRange(below);
    return files;
}

// A full disk stops nobody: what isn't kept is fetched again at the next start.
static bool Keep(const std::string& path, std::string_view content) {
    try {
        ReplaceFile(path, content);
        return true;
    } catch (const std::exception& failure) {
        Log::Error("The cache can't keep a file: {0}", failure.what());
        return false;
    }
}

static std::string ManifestPath() { return AssetBundlesCache::GetSavePath("manifest.json"); }

int64_t AssetBundlesCache::SizeOf(const String& key) {
    std::error_code missing;
    return int64_t(std::filesystem::file_size(GetSavePath(key), missing));
}

void AssetBundlesCache::RemoveFile(const String& key) {
    std::error_code missing;
    std::filesystem::remove(GetSavePath(key), missing);
}

void AssetBundlesCache::Init(Component& carrier, OnComplete onComplete) {
    carrier.Start(Fill(std::move(onComplete)));
}

Routine AssetBundlesCache::Fill(OnComplete onComplete) {
    auto packagedText = Resources::Text(GetPackagedAssetsPath("manifest.json"));
    auto packaged = ABManifest::LoadFromJson(packagedText);
    if (!packaged) {
        Console::Debug("Cannot load local manifest from assets!");
        onComplete(AssetBundleError::PackedAssetsBroken);
        co_return;
    }
    auto cachedText = ReadFile(ManifestPath());
    if (!cachedText) Keep(ManifestPath(), packagedText);
    Manifest = cachedText ? ABManifest::LoadFromJson(*cachedText) : nullptr;
    if (!Manifest) Manifest = ABManifest::LoadFromJson(packagedText);

    int64_t spaceNeeded = 0;
    for (auto& bundle : Manifest->bundles) {
        if (bundle->fileSize >= 0 && SizeOf(bundle->key) == bundle->fileSize) continue;
        RemoveFile(bundle->key);
        spaceNeeded += bundle->Megabytes();
    }
    if (spaceNeeded >= PlatformRemoteService::GetFreeDiskSpace()) {
        onComplete(AssetBundleError::InsufficientSpace);
        co_return;
    }

    for (auto& bundle : packaged->bundles) {
        if (SizeOf(bundle->key) >= 0) continue;
        co_await NextFrame();
        auto content = Resources::Text(GetPackagedAssetsPath(bundle->key));
        bool isWhole = !content.IsNull() && int64_t(content.size()) == bundle->fileSize;
        if (!isWhole) Log::Warning("Packed bundle not found: {0}", bundle->key);
        if (!isWhole || !Keep(GetSavePath(bundle->key), content)) {
            onComplete(AssetBundleError::PackedAssetsBroken);
            continue;
        }
        Manifest->bundles.RemoveAll([&](auto& known) { return known->key == bundle->key; });
        Manifest->bundles.Add(bundle);
    }
    SaveManifest();
    onComplete(AssetBundleError::NoError);
}

bool AssetBundlesCache::HasBundleInCache(const String& key, const String& hash) const {
    auto bundle = Manifest->Find(key);
    auto size = SizeOf(key);
    if (!bundle || size < 0) return false;
    if (hash.IsNullOrEmpty()) return true;
    return (bundle->fileSize == -1 || bundle->fileSize == size) && bundle->hashKey == hash;
}

void AssetBundlesCache::SaveAssetBundleToCache(const String& key, const String& hashKey) const {
    auto bundle = Manifest->Find(key);
    if (!bundle) {
        bundle = New<ABManifest::Bundle>();
        bundle->key = key;
        bundle->isOptional = true;
        Manifest->bundles.Add(bundle);
    }
    bundle->hashKey = hashKey;
    bundle->fileSize = SizeOf(key);
    SaveManifest();
}

void AssetBundlesCache::SaveManifest() const {
    if (Manifest) Keep(ManifestPath(), Manifest->ToJson());
}

void AssetBundlesCache::Clear() const { std::filesystem::remove_all(GetSavePath("")); }

}
