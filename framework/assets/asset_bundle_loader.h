#pragma once
#include <functional>
#include <vector>
#include "base/log/log.h"
#include "engine/objects/component.h"
#include "engine/scenes/bundle.h"
#include "framework/assets/asset_info.h"

namespace Vantrel {

// Brings bundles of assets from the content server or from files, and finds assets in them. A loaded bundle stays.
// Core::AssetBundleLoader() gives the one that there is.
class AssetBundleLoader : public Component {
public:
    CLASS(AssetBundleLoader, Component)
    using OnComplete = std::function<void(bool isLoaded)>;
    using OnProgress = std::function<void(float progress)>;

    String Url;  // of the content server
    std::string AddressOf(const String& name) const;

    // Downloads the bundle into the file, which stays there, and loads it from there. Both call-backs may be missing.
    // What is larger than it should be is broken off; -1: nobody knows how large that is.
    void LoadAssetBundle(String name, OnComplete onComplete, OnProgress onProgress, String savePath,
                         int64_t fileSize = -1);
    void LoadAssetBundleFromFile(String name, String path, OnComplete onComplete, OnProgress onProgress = nullptr);
    // Cancels the downloads that are under way.
    void InterruptServerLoading() { isInterrupting = downloads > 0; }

    List<String> LoadedBundlesKeys() const;
    bool IsLoaded(const String& name) const;

    // The first asset that fits, or none. The bundle has to be loaded. An asset is a text, or a scene file, which has
    // no extension: LoadByName<const Template*>("common/base", "row").
    template <class Asset = String> Asset LoadByName(const String& bundle, const String& name) const {
        return Find<Asset>(bundle, &AssetInfo::name, name, "Asset with name {0} was not found in {1} bundle.");
    }
    template <class Asset = String> Asset LoadByPath(const String& bundle, const String& path) const {
        return Find<Asset>(bundle, &AssetInfo::path, path, "Asset with name {0} was not found in {1} bundle.");
    }
    template <class Asset = String> Asset LoadByType(const String& bundle) const {
        return Find<Asset>(bundle, nullptr, {}, "");
    }
    template <class Asset = String> Asset LoadFromResources(const String& bundle, const String& path) const {
        return Find<Asset>(bundle, &AssetInfo::resourcePath, path,
                           "Asset on resourcePath {0} was not found in {1} bundle.");
    }

    void OnWake() override;

private:
    struct Loaded {
        String name;
        Ref<Bundle> bundle;
        std::vector<AssetInfo> infos;
    };
    Routine Download(String name, OnComplete onComplete, OnProgress onProgress, String savePath, int64_t fileSize);
    Routine LoadFile(String name, String path, OnComplete onComplete, OnProgress onProgress);
    void EndDownload();
    bool Enter(const String& name, Ref<Bundle> bundle);
    const Loaded& Get(const String& bundle) const;
    template <class Asset>
    Asset Find(const String& bundle, String AssetInfo::*part, const String& wanted, const LogText& complaint) const;

    std::vector<Loaded> bundles;
    int downloads = 0;
    bool isInterrupting = false;
};

// A text that comes with the game, or else in the bundle: "strings.tsv" is there the resource "strings".
String LoadTextAsset(const String& path, const String& bundle);

}
