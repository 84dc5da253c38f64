#include "framework/assets/asset_bundle_loader.h"
#include "base/log/check.h"
#include "base/text/lower_case.h"
#include "engine/objects/life.h"
#include "engine/scenes/resources.h"
#include "engine/time/clock.h"
#include "framework/assets/bundle_download.h"
#include "framework/core.h"

namespace Vantrel {

static constexpr float ProgressInterval = 0.1f;  // seconds of game time

std::string AssetBundleLoader::AddressOf(const String& name) const {
    if (name.StartsWith("/")) return name;
    return Url.Text() + (Url.EndsWith("/") ? "" : "/") + name.Text();
}

void AssetBundleLoader::OnWake() {
    auto& settings = Core::Configuration()->AssetBundleLoader;
    if (settings) Url = settings->contentUrl;
}

List<String> AssetBundleLoader::LoadedBundlesKeys() const {
    List<String> keys;
    for (auto& loaded : bundles) keys.Add(loaded.name);
    return keys;
}

bool AssetBundleLoader::IsLoaded(const String& name) const { return LoadedBundlesKeys().Contains(name); }

bool AssetBundleLoader::Enter(const String& name, Ref<Bundle> bundle) {
    if (IsLoaded(name)) return true;
    if (!bundle) return false;
    auto& loaded = bundles.emplace_back(name, bundle);
    for (auto& path : bundle->Paths()) loaded.infos.emplace_back(path);
    return true;
}

void AssetBundleLoader::LoadAssetBundleFromFile(
    String name, String path, OnComplete onComplete, OnProgress onProgress) {
    if (IsLoaded(name)) onComplete(true);
    else Start(LoadFile(name, path, std::move(onComplete), std::move(onProgress)));
}

Routine AssetBundleLoader::LoadFile(String name, String path, OnComplete onComplete, OnProgress onProgress) {
    BundleLoad load(path);
    for (double told = Clock::Time(); load.Continue();) {
        co_await NextFrame();
        if (Clock::Time() < told + ProgressInterval) continue;
        told = Clock::Time();
        if (onProgress) onProgress(load.Progress());
    }
    if (onProgress) onProgress(load.Progress());
    onComplete(Enter(name, load.Result()));
}

void AssetBundleLoader::LoadAssetBundle(String name, OnComplete onComplete, OnProgress onProgress, String savePath,
                                        int64_t fileSize) {
    if (!onComplete) onComplete = [](bool) {};
    if (IsLoaded(name)) return onComplete(true);
    ++downloads;
    Start(Download(name, std::move(onComplete), std::move(onProgress), savePath, fileSize));
}

Routine AssetBundleLoader::Download(String name, OnComplete onComplete, OnProgress onProgress, String savePath,
                                    int64_t fileSize) {
    auto url = AddressOf(name);
    auto download = std::make_unique<BundleDownload>(url, savePath, fileSize);
    auto& request = download->request;
    while (!request.IsDone()) {
        if (isInterrupting) {
            EndDownload();
            download = nullptr;
            onComplete(false);
            Log::Warning("Asset bundle loaing cancelled ({0})!", name);
            co_return;
        }
        co_await Seconds(ProgressInterval);
        if (onProgress) onProgress(request.Progress());
    }
    download->Finish();
    bool hasCome = request.Status() == 200 && request.Error() == WebRequest::Failure::None;
    bool isLoaded = hasCome && Enter(name, Bundle::Load(savePath));
    if (!hasCome)
        Log::Warning("Error while loading asset bundle {0} by url {1} : {2}", name, url, request.ErrorText());
    Life::Guard("The end of a download", [&] { onComplete(isLoaded); });
    EndDownload();
}

// An interruption holds for the downloads of its time, and those that follow from them.
void AssetBundleLoader::EndDownload() {
    if (--downloads == 0) isInterrupting = false;
}

const AssetBundleLoader::Loaded& AssetBundleLoader::Get(const String& bundle) const {
    for (auto& loaded : bundles)
        if (loaded.name == bundle) return loaded;
    throw OperationException(Log::Format("Asset bundle {0} was not loaded not found.", bundle));
}

template <class Asset> Asset AssetBundleLoader::Find(
    const String& bundle, String AssetInfo::*part, const String& wanted, const LogText& complaint) const {
    constexpr bool isScene = std::is_same_v<Asset, const Template*>;
    auto& loaded = Get(bundle);
    auto known = part == &AssetInfo::path ? wanted : String(LowerCase(wanted));
    for (auto& info : loaded.infos) {
        if (info.extension.IsNullOrEmpty() != isScene || (part && info.*part != known)) continue;
        if constexpr (isScene) return loaded.bundle->FindTemplate(info.path);
        else return loaded.bundle->Text(info.path);
    }
    if (part) Log::Error(complaint, wanted, bundle);
    return {};
}
template String AssetBundleLoader::Find(
    const String&, String AssetInfo::*, const String&, const LogText&) const;
template const Template* AssetBundleLoader::Find(
    const String&, String AssetInfo::*, const String&, const LogText&) const;

String LoadTextAsset(const String& path, const String& bundle) {
    auto text = Resources::Text(path);
    if (!text.IsNull()) return text;
    return Core::AssetBundleLoader().LoadFromResources(bundle, path.Text().substr(0, path.Text().find('.')));
}

}
