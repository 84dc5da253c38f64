#pragma once
#include <functional>
#include <vector>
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

    // The content of the first asset that fits, or none. The bundle has to be loaded.
    String LoadByName(const String& bundle, const String& name) const;
    String LoadByPath(const String& bundle, const String& path) const;
    String LoadByType(const String& bundle, const String& extension) const;
    String LoadFromResources(const String& bundle, const String& resourcePath) const;
    // The scene file at this path.
    const Template* LoadTemplate(const String& bundle, const String& path) const;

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
    String Find(const String& bundle, const std::function<bool(const AssetInfo&)>& fits) const;

    std::vector<Loaded> bundles;
    int downloads = 0;
    bool isInterrupting = false;
};

// A text that comes with the game, or else in the bundle: "strings.tsv" is there the resource "strings".
String LoadTextAsset(const String& path, const String& bundle);

}
