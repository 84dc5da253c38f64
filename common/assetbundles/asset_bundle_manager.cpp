#include "common/assetbundles/asset_bundle_manager.h"
#include <array>
#include "base/files/safe_file.h"
#include "base/log/log.h"
#include "base/text/number.h"
#include "engine/frame/frame.h"
#include "engine/outside/console.h"
#include "engine/outside/folders.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/core.h"

namespace Kestrova::Client {

AssetBundleManager& AssetBundleManager::Instance() {
    static AssetBundleManager manager;
    return manager;
}

void AssetBundleManager::Activate(std::function<void()> onComplete) {
    currentVersion = Core::Configuration()->Version->currentVersion;
    currentSagaLevel = LoadSagaLevel();
    LoadBaseContent(std::move(onComplete));
}

void AssetBundleManager::StopLoading() { Core::AssetBundleLoader().InterruptServerLoading(); }

void AssetBundleManager::ClearCacheAndKillApp() {
    cache.Clear();
    Frame::Quit();
}

void AssetBundleManager::OnRemoteManifestLoaded(Ref<ABManifest> manifest) {
    BundleQueues::OnRemoteManifestLoaded(manifest);
    if (manifest) CheckForUpdates();
}

void AssetBundleManager::CheckForUpdates() {
    auto updates = GetBundlesToUpdate();
    for (auto& bundle : remoteManifest->bundles) {
        if (updates.Contains(bundle->key)) continue;
        if (cache.HasBundleInCache(bundle->key, bundle->hashKey))
            AddRequestToMandatoryQueue(New<LoadFromCacheRequest>(bundle->key));
        else optionalRequestQueue.push_back(New<LoadFromServerRequest>(bundle, cache, *this));
    }
    if (updates.IsEmpty()) initializationQueueReady = true;
    else if (CanDownloadInBackground()) PerformUpdating();
    else {
        Console::Debug("[ContentLoadingStandaloneWindow]");
        behaviour->Start(UpdateWhenItCostsNothing());
    }
}

Routine AssetBundleManager::UpdateWhenItCostsNothing() {
    while (!CanDownloadInBackground()) co_await Seconds(1);
    if (!initializationQueueReady) PerformUpdating();
}

void AssetBundleManager::PerformUpdating() {
    for (auto& key : GetBundlesToUpdate())
        AddRequestToMandatoryQueue(New<LoadFromServerRequest>(remoteManifest->Find(key), cache, *this));
    initializationQueueReady = true;
}

List<String> AssetBundleManager::GetBundlesToUpdate() const {
    if (!remoteManifest) Log::Warning("Cannot reach manifest.json to check for updates!");
    return IsRemoteManifestOutdated() ? List<String>() : GetBundlesForBackgroundLoading();
}

List<String> AssetBundleManager::GetBundlesForBackgroundLoading() const {
    List<String> keys;
    if (remoteManifest)
        for (auto& bundle : remoteManifest->bundles)
            if (!cache.HasBundleInCache(bundle->key, bundle->hashKey)) keys.Add(bundle->key);
    return keys;
}

// None when the text is anything but four numbers with dots between them.
static std::optional<std::array<int, 4>> ReadVersion(const std::string& text) {
    std::array<int, 4> numbers;
    const char *at = text.data(), *end = at + text.size();
    for (int& number : numbers) {
        if (&number != &numbers[0] && (at == end || *at++ != '.')) return {};
        auto [next, error] = std::from_chars(at, end, number);
        if (error != std::errc()) return {};
        at = next;
    }
    if (at != end) return {};
    return numbers;
}

// Each number has to be at least the client's own: 2.0.0.0 is too old for 1.5.0.0.
bool AssetBundleManager::IsRemoteManifestOutdated() const {
    if (!remoteManifest) return true;
    auto remote = ReadVersion(remoteManifest->version), own = ReadVersion(currentVersion);
    if (!remote || !own) return true;
    for (int i = 0; i < 4; ++i)
        if ((*remote)[i] < (*own)[i]) return true;
    return false;
}

bool AssetBundleManager::IsContentReady() const {
    if (!cache.Manifest) return true;
    bool isReady = !cache.Manifest->bundles.Find([](auto& bundle) { return !IsBundleLoaded(bundle->key); });
    Console::Debug(isReady ? "Content ready" : "Content not ready");
    return isReady;
}

bool AssetBundleManager::IsBundleLoaded(const String& key) { return Core::AssetBundleLoader().IsLoaded(key); }

List<String> AssetBundleManager::BundlesToBeLoaded() const {
    List<String> keys;
    if (cache.Manifest)
        for (auto& bundle : cache.Manifest->bundles)
            if (!IsBundleLoaded(bundle->key)) keys.Add(bundle->key);
    std::string line;
    for (auto& key : keys) line += (line.empty() ? "" : ",") + key.Text();
    Console::Debug(line);
    return keys;
}

void AssetBundleManager::LoadAdditionalContentFor(int sagaLevel) {
    LoadAdditionalContent(sagaLevel, [](bool isLoaded) {
        Log::Info(isLoaded ? "Additional content loading successful" : "Additional content loading failed");
    });
}

void AssetBundleManager::LoadAdditionalContent(int, std::function<void(bool)> onReady, std::function<void(float)>) {
    if (!onReady) onReady = [](bool) {};
    if (IsContentReady()) onReady(true);
    InitBehaviour();
    behaviour->Start(AdditionalContentLoading(std::move(onReady)));
}

Routine AssetBundleManager::AdditionalContentLoading(std::function<void(bool)> onComplete) {
    CheckIfOffline();
    auto keys = BundlesToBeLoaded();
    if (keys.IsEmpty()) {
        onComplete(true);
        co_return;
    }
    if (!IsOffline && !remoteManifest) {
        auto request = New<LoadManifestRequest>();
        co_await request->Perform();
        remoteManifest = request->manifest;
        if (!remoteManifest) {
            OnLoadingFailed(keys.First());
            onComplete(false);
            co_return;
        }
    }
    for (auto& key : keys) {
        auto bundle = IsOffline ? nullptr : remoteManifest->Find(key);
        if (cache.HasBundleInCache(key)) AddRequestToMandatoryQueue(New<LoadFromCacheRequest>(key));
        else if (bundle) AddRequestToMandatoryQueue(New<LoadFromServerRequest>(bundle, cache, *this));
        else {
            OnLoadingFailed(key);
            onComplete(false);
            continue;
        }
        co_await MandatoryLoadingRoutine(onComplete);
    }
}

static std::string SagaLevelPath() { return Folders::persistent + "/sagalevel.txt"; }

int AssetBundleManager::LoadSagaLevel() {
    return ToNumber<int>(ReadFile(SagaLevelPath()).value_or("")).value_or(1);
}

void AssetBundleManager::SaveSagaLevel(int level) { ReplaceFile(SagaLevelPath(), std::to_string(level)); }

}
