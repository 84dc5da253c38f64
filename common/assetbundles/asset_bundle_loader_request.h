#pragma once
#include <optional>
#include "base/values/event.h"
#include "common/assetbundles/asset_bundles_cache.h"

namespace Kestrova::Client {

// One step on the way to all content.
class AssetBundleLoaderRequest : public Shared {
public:
    explicit AssetBundleLoaderRequest(String bundleKey) : BundleKey(std::move(bundleKey)) {}

    // May run again after a failure.
    virtual Routine Perform() = 0;
    virtual bool InternetNeeded() const { return true; }
    virtual String ToString() const = 0;
    bool IsSuccessful = false;
    Event<String, float> ProgressChanged;  // the bundle's key, 0 to 1

    const String BundleKey;
    int64_t AdditionalSpaceNeeded = 0;  // on the device, in megabytes
    int64_t DataSize = 0;               // to transfer, in megabytes

protected:
    // For the framework's loader, whose answers may come later than anybody waits for them.
    std::function<void(bool isLoaded)> TakeResult();
    std::function<void(float progress)> PassProgressOn();
    std::optional<bool> result;
};

class LoadFromCacheRequest : public AssetBundleLoaderRequest {
public:
    using AssetBundleLoaderRequest::AssetBundleLoaderRequest;
    Routine Perform() override;
    bool InternetNeeded() const override { return false; }
    String ToString() const override { return "Loading from cache:" + BundleKey; }
};

class AssetBundleLoadingCallback {
public:
    virtual void OnLoadingStarted(const String& bundleKey) = 0;
    virtual void OnLoadingFailed(const String& bundleKey) = 0;
    virtual void OnLoadingSuccessful(const String& bundleKey, float time) = 0;
};

// Downloads a bundle into the cache and loads it from there.
class LoadFromServerRequest : public AssetBundleLoaderRequest {
public:
    LoadFromServerRequest(
        Ref<ABManifest::Bundle> bundle, AssetBundlesCache& cache, AssetBundleLoadingCallback& callback);
    Routine Perform() override;
    String ToString() const override { return "Loading from server:" + BundleKey; }

private:
    const Ref<ABManifest::Bundle> bundle;  // of the server's manifest
    AssetBundlesCache& cache;
    AssetBundleLoadingCallback& callback;
};

class LoadManifestRequest : public AssetBundleLoaderRequest {
public:
    LoadManifestRequest() : AssetBundleLoaderRequest("manifest") {}
    Routine Perform() override;
    String ToString() const override { return "Loading manifest"; }
    Ref<ABManifest> manifest;  // the server's; none after a failure
};

}
