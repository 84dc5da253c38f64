#include "framework/assets/asset_bundle_loader.h"
#include "base/log/check.h"
#include "base/text/lower_case.h"
#include "engine/objects/life.h"
#include "engine/scenes/resources.h"
#include "framework/assets/bundle_download.h"
#include "framework/core.h"

namespace Vantrel {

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
    while (load.Continue()) {
        co_await NextFrame();
        if (onProgress) onProgress(load.Progress());
    }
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
            Log::Warning("Asset bundle loaing cancelled ({0})!", name);
            onComplete(false);
            co_return;
        }
        co_await Seconds(0.1f);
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

String AssetBundleLoader::Find(const String& bundle, const std::function<bool(const AssetInfo&)>& fits) const {
    auto& loaded = Get(bundle);
    for (auto& info : loaded.infos)
        if (fits(info)) return loaded.bundle->Text(info.path);
    return {};
}

const Template* AssetBundleLoader::LoadTemplate(const String& bundle, const String& path) const {
    return Get(bundle).bundle->FindTemplate(path);
}

String AssetBundleLoader::LoadByType(const String& bundle, const String& extension) const {
    return Find(bundle, [&](auto& info) { return info.extension == extension; });
}

String AssetBundleLoader::LoadByName(const String& bundle, const String& name) const {
    auto asset = Find(bundle, [lower = String(LowerCase(name))](auto& info) { return info.name == lower; });
    if (asset.IsNull()) Log::Error("Asset with name {0} was not found in {1} bundle.", name, bundle);
    return asset;
}

String AssetBundleLoader::LoadByPath(const String& bundle, const String& path) const {
    auto asset = Find(bundle, [&](auto& info) { return info.path == path; });
    if (asset.IsNull()) Log::Error("Asset with name {0} was not found in {1} bundle.", path, bundle);
    return asset;
}

String AssetBundleLoader::LoadFromResources(const String& bundle, const String& resourcePath) const {
    String wanted = LowerCase(resourcePath);
    auto asset = Find(bundle, [&](auto& info) { return info.resourcePath == wanted; });
    if (asset.IsNull()) Log::Error("Asset on resourcePath {0} was not found in {1} bundle.", resourcePath, bundle);
    return asset;
}

String LoadTextAsset(const String& path, const String& bundle) {
    auto text = Resources::Text(path);
    if (!text.IsNull()) return text;
    return Core::AssetBundleLoader().LoadFromResources(bundle, path.Text().substr(0, path.Text().find('.')));
}

}
