#pragma once
#include "common/assetbundles/bundle_queues.h"
#include "engine/objects/life.h"

namespace Kestrova::Client {

// For whoever lets the player wait until he can go on. All levels have the same content as yet.
class AdditionalContentLoader {
public:
    virtual float Progress() const = 0;
    Event<float> ProgressChanged;
    virtual void LoadAdditionalContent(int sagaLevel, std::function<void(bool isLoaded)> onReady,
                                       std::function<void(float)> onProgressChanged = nullptr) = 0;
};

// Keeps the game's content as new as the content server's. Whoever shows a loading screen calls Activate, as the
// scene "content_loading" does. The game itself starts with what it was installed with.
class AssetBundleManager : public BundleQueues, public AssetBundleLoadingCallback, public AdditionalContentLoader {
public:
    static AssetBundleManager& Instance();

    void Activate(std::function<void()> onComplete);  // called once all that the game needs is loaded
    void StopLoading();
    void ClearCacheAndKillApp();

    static bool IsBundleLoaded(const String& key);
    bool IsContentReady() const;             // is all that the cache knows loaded?
    List<String> BundlesToBeLoaded() const;  // what isn't
    // Loads these, from the server where the cache has lost them, and tells whoever listens the result of each.
    void LoadAdditionalContent(int sagaLevel, std::function<void(bool isLoaded)> onReady,
                               std::function<void(float)> onProgressChanged = nullptr) override;
    void LoadAdditionalContentFor(int sagaLevel);

    bool UpdateAvailable() const { return !GetBundlesToUpdate().IsEmpty(); }
    List<String> GetBundlesToUpdate() const;                // none while the server's are made for an older client
    List<String> GetBundlesForBackgroundLoading() const;    // those as well
    bool IsRemoteManifestOutdated() const;
    void PerformUpdating();  // whatever the line costs

    // How far the player has come, from 1
    static int LoadSagaLevel();
    static void SaveSagaLevel(int level);
    int currentSagaLevel = 1;  // at the last activation

    float Progress() const override { return progress; }
    static constexpr bool IsBundledStart = true;  // the game comes with what it begins with

    Event<String> LoadingStarted, LoadingFailed;  // a bundle's key
    Event<String, float> LoadingSuccessful;       // and the seconds that it took
    Event<bool> InitializationFinihed;

private:
    void OnRemoteManifestLoaded(Ref<ABManifest> manifest) override;
    void OnProgress(float progress) override { Tell(ProgressChanged, progress); }
    void OnInitialized() override { Tell(InitializationFinihed, true); }
    void OnLoadingStarted(const String& bundleKey) override { Tell(LoadingStarted, bundleKey); }
    void OnLoadingFailed(const String& bundleKey) override { Tell(LoadingFailed, bundleKey); }
    void OnLoadingSuccessful(const String& bundleKey, float time) override { Tell(LoadingSuccessful, bundleKey, time); }

    // A screen that fails to show how far it is stops no download.
    template <class... Args> static void Tell(const Event<Args...>& event, std::type_identity_t<Args>... args) {
        Life::Guard("Showing the download", [&] { event(args...); });
    }

    void CheckForUpdates();
    Routine UpdateWhenItCostsNothing();
    Routine AdditionalContentLoading(std::function<void(bool)> onComplete);

    String currentVersion;  // of this client
};

}
