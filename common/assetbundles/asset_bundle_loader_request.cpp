#include "common/assetbundles/asset_bundle_loader_request.h"
#include "base/log/log.h"
#include "engine/net/web_request.h"
#include "engine/time/clock.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/core.h"

namespace Kestrova::Client {

static constexpr int Attempts = 3;

std::function<void(bool)> AssetBundleLoaderRequest::TakeResult() {
    result.reset();
    return [self = Ref(this)](bool isLoaded) { self->result = isLoaded; };
}
std::function<void(float)> AssetBundleLoaderRequest::PassProgressOn() {
    return [self = Ref(this)](float progress) { self->ProgressChanged(self->BundleKey, progress); };
}

// A file that can't be loaded stops nobody: it goes, and the next check for updates fetches another.
Routine LoadFromCacheRequest::Perform() {
    auto path = AssetBundlesCache::GetSavePath(BundleKey);
    Core::AssetBundleLoader().LoadAssetBundleFromFile(BundleKey, path, TakeResult(), PassProgressOn());
    while (!result) co_await NextFrame();
    if (!*result) {
        Log::Warning("Asset bundle {0} in the cache is damaged and will be loaded again.", BundleKey);
        AssetBundlesCache::RemoveFile(BundleKey);
    }
    IsSuccessful = true;
}

LoadFromServerRequest::LoadFromServerRequest(
    Ref<ABManifest::Bundle> bundle, AssetBundlesCache& cache, AssetBundleLoadingCallback& callback)
    : AssetBundleLoaderRequest(bundle->key), bundle(bundle), cache(cache), callback(callback) {
    DataSize = bundle->Megabytes();
    AdditionalSpaceNeeded = std::max<int64_t>(DataSize - cache.SizeOf(BundleKey) / 1'048'576, 0);
}

Routine LoadFromServerRequest::Perform() {
    auto& loader = Core::AssetBundleLoader();
    // It came on another way meanwhile. What the cache has of it stays; the next start looks whether it is current.
    IsSuccessful = loader.IsLoaded(BundleKey);
    if (IsSuccessful) co_return;

    callback.OnLoadingStarted(BundleKey);
    double start = Clock::RealTime();
    for (int attempt = 0; attempt < Attempts && !IsSuccessful; ++attempt) {
        AssetBundlesCache::RemoveFile(BundleKey);
        loader.LoadAssetBundle(BundleKey, TakeResult(), PassProgressOn(), AssetBundlesCache::GetSavePath(BundleKey),
                               bundle->fileSize);
        while (!result) co_await NextFrame();
        IsSuccessful = *result;
    }
    if (IsSuccessful) {
        cache.SaveAssetBundleToCache(BundleKey, bundle->hashKey);
        callback.OnLoadingSuccessful(BundleKey, float(Clock::RealTime() - start));
    } else {
        AssetBundlesCache::RemoveFile(BundleKey);  // it may hold the server's excuse
        callback.OnLoadingFailed(BundleKey);
        Log::Warning("Asset bundle {0} loading failed.", BundleKey);
    }
}

Routine LoadManifestRequest::Perform() {
    auto& loader = Core::AssetBundleLoader();
    for (int attempt = 0; attempt < Attempts && !manifest; ++attempt) {
        WebRequest request(loader.AddressOf("manifest.json"));
        request.TimeOut(10'000);
        request.Send();
        while (!request.IsDone()) co_await NextFrame();
        if (request.Status() != 200 || request.Error() != WebRequest::Failure::None)
            Log::Warning("Manifest loading failed, response code:{0}", request.Status());
        else manifest = ABManifest::LoadFromJson(request.Body());
    }
    IsSuccessful = bool(manifest);
}

}
