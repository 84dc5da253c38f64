#pragma once
#include <deque>
#include <map>
#include "common/assetbundles/asset_bundle_loader_request.h"

namespace Kestrova::Client {

// Carries the routines that load bundles, from scene to scene.
class AssetBundleManagerBehaviour : public Component {
public:
    CLASS(AssetBundleManagerBehaviour, Component)
};

// Brings the cache up to date and loads what is in it. The game waits for the mandatory requests; the optional ones
// follow in the background, as long as the data cost the player nothing.
class BundleQueues {
public:
    virtual ~BundleQueues() = default;

    // Tells once all mandatory bundles are loaded.
    void LoadBaseContent(std::function<void()> onComplete);

    static bool CanDownloadInBackground();
    bool IsLoadingMandatoryBundles = false;
    int MandatoryBundlesToLoad = 0;  // since their queue was last empty
    int MandatoryBundlesLoaded = 0;
    String ContentVersion = "none";

protected:
    virtual void OnRemoteManifestLoaded(Ref<ABManifest> manifest);  // none when the server can't be reached
    virtual void OnProgress(float) {}
    virtual void OnInitialized() {}

    void InitBehaviour();
    void AddRequestToMandatoryQueue(Ref<AssetBundleLoaderRequest> request);
    Routine MandatoryLoadingRoutine(std::function<void(bool isLoaded)> onComplete);
    void CheckIfOffline();
    static void ShowInsufficientSpaceDialog();

    float progress = 0;  // of all mandatory requests that have succeeded since the start
    AssetBundlesCache cache;
    Ref<ABManifest> remoteManifest;
    std::deque<Ref<AssetBundleLoaderRequest>> mandatoryRequestQueue, optionalRequestQueue;
    bool initializationQueueReady = false;  // the mandatory requests may start
    bool IsOffline = false;
    Link<AssetBundleManagerBehaviour> behaviour;

private:
    Routine InitImpl(std::function<void()> onComplete);
    void LoadAllFromCache();
    void OnRequestProgressChanged(String key, float part);
    Routine BackgroundLoading();

    std::map<String, float> mandatoryLoadingWeights;  // by bundle
    RoutineHandle backgroundLoading = 0;
};

}
