#include "common/assetbundles/bundle_queues.h"
#include "base/log/log.h"
#include "common/platform_remote_service.h"
#include "engine/outside/console.h"
#include "engine/outside/device.h"
#include "engine/scenes/scenes.h"
#include "engine/time/routines.h"

namespace Kestrova::Client {

bool BundleQueues::CanDownloadInBackground() { return ThisDevice::Reachable() == ThisDevice::Network::Local; }
void BundleQueues::CheckIfOffline() { IsOffline = ThisDevice::Reachable() == ThisDevice::Network::None; }
void BundleQueues::ShowInsufficientSpaceDialog() { Console::Debug("[ShowInsufficientSpaceDialog]"); }

void BundleQueues::InitBehaviour() {
    if (behaviour) return;
    auto* object = Scenes::Make("[LOADER]");
    object->Keep();
    behaviour = object->Add<AssetBundleManagerBehaviour>();
}

void BundleQueues::LoadBaseContent(std::function<void()> onComplete) {
    InitBehaviour();
    cache.Init(*behaviour, [this, onComplete](AssetBundleError error) {
        if (error == AssetBundleError::InsufficientSpace) ShowInsufficientSpaceDialog();
        else if (error != AssetBundleError::NoError)
            Log::Error("Unknown asset bundle cache initialization error:{0}", error);
        else {
            ContentVersion = cache.Manifest->version;
            behaviour->Start(InitImpl(onComplete));
        }
    });
}

Routine BundleQueues::InitImpl(std::function<void()> onComplete) {
    initializationQueueReady = false;
    auto request = New<LoadManifestRequest>();
    co_await request->Perform();
    OnRemoteManifestLoaded(request->manifest);
    while (!initializationQueueReady) co_await NextFrame();

    std::function tell = [onComplete](bool isLoaded) {
        if (!isLoaded) Console::Debug("[NoInternetStandaloneWindow]");
        else if (onComplete) onComplete();
    };
    co_await MandatoryLoadingRoutine(tell);
    OnInitialized();
    if (!Routines::IsRunning(backgroundLoading)) backgroundLoading = behaviour->Start(BackgroundLoading());
}

void BundleQueues::OnRemoteManifestLoaded(Ref<ABManifest> manifest) {
    if (manifest) remoteManifest = manifest;
    else LoadAllFromCache();
}

void BundleQueues::LoadAllFromCache() {
    for (auto& bundle : cache.Manifest->bundles)
        if (cache.HasBundleInCache(bundle->key)) AddRequestToMandatoryQueue(New<LoadFromCacheRequest>(bundle->key));
    initializationQueueReady = true;
}

void BundleQueues::AddRequestToMandatoryQueue(Ref<AssetBundleLoaderRequest> request) {
    if (mandatoryRequestQueue.empty()) MandatoryBundlesToLoad = 0;
    ++MandatoryBundlesToLoad;
    mandatoryRequestQueue.push_back(request);
}

Routine BundleQueues::MandatoryLoadingRoutine(std::function<void(bool)> onComplete) {
    while (IsLoadingMandatoryBundles) co_await NextFrame();
    int64_t spaceNeeded = 30, size = 1;
    for (auto& request : mandatoryRequestQueue) {
        spaceNeeded += request->AdditionalSpaceNeeded;
        size += request->DataSize;
    }
    if (spaceNeeded >= PlatformRemoteService::GetFreeDiskSpace()) {
        ShowInsufficientSpaceDialog();
        co_return;
    }
    mandatoryLoadingWeights.clear();
    for (auto& request : mandatoryRequestQueue)
        mandatoryLoadingWeights[request->BundleKey] = std::max(float(request->DataSize) / float(size), 0.01f);

    IsLoadingMandatoryBundles = true;
    bool isLoaded = true;
    while (isLoaded && !mandatoryRequestQueue.empty()) {
        auto request = mandatoryRequestQueue.front();
        request->ProgressChanged.Add(this, &BundleQueues::OnRequestProgressChanged);
        co_await request->Perform();
        request->ProgressChanged.Remove(this, &BundleQueues::OnRequestProgressChanged);
        isLoaded = request->IsSuccessful;
        if (isLoaded) {
            progress += mandatoryLoadingWeights[request->BundleKey];
            ++MandatoryBundlesLoaded;
            mandatoryRequestQueue.pop_front();
        } else mandatoryRequestQueue.clear();
    }
    IsLoadingMandatoryBundles = false;
    onComplete(isLoaded);
}

void BundleQueues::OnRequestProgressChanged(String key, float part) {
    OnProgress(mandatoryLoadingWeights[key] * part + progress);
}

Routine BundleQueues::BackgroundLoading() {
    for (;;) {
        if (IsOffline) CheckIfOffline();
        bool mayLoad = CanDownloadInBackground() && !IsOffline && !IsLoadingMandatoryBundles;
        if (!mayLoad || optionalRequestQueue.empty()) {
            co_await Seconds(5);
            continue;
        }
        auto request = optionalRequestQueue.front();
        co_await request->Perform();
        if (request->IsSuccessful) optionalRequestQueue.pop_front();
        else co_await Seconds(5);  // a server in trouble isn't asked without end
    }
}

}
