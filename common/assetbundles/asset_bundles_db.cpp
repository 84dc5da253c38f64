#include "common/assetbundles/asset_bundles_db.h"
#include "base/files/safe_file.h"
#include "base/json/json.h"
#include "base/values/make_tables.h"
#include "engine/scenes/resources.h"

namespace Kestrova::Client {

RECORD_TABLES(AssetBundlesBuildManifest, AssetBundlesDB::Bundle)

static constexpr auto File = "assetBundles.json";

void AssetBundlesDB::Load() {
    auto text = Resources::Text(File);
    if (!text.IsNull()) Parse(text);
}
void AssetBundlesDB::Parse(const String& text) { bundles = FromJson<Map<String, Ref<Bundle>>>(text); }
void AssetBundlesDB::Save() const {
    ReplaceFile(Resources::folder + "/" + File, ToJson(bundles, JsonForm::Indented));
}

void AssetBundlesDB::SetAssetBundle(const String& path, const String& assetBundleName) const {
    if (!assetBundleName.IsNullOrEmpty() && !bundles.Contains(assetBundleName))
        bundles.Add(assetBundleName, New<Bundle>(assetBundleName, List<String>(), Map<String, Ref<Asset>>()));
    for (auto& [key, bundle] : bundles) {
        if (key == assetBundleName) bundle->assets.Set(path, LoadAsset(path));
        else bundle->assets.Remove(path);
    }
}

// "icons/flag.big.png" is called "flag" and is a "big".
Ref<AssetBundlesDB::Asset> AssetBundlesDB::LoadAsset(const String& assetPath) {
    std::string rest = assetPath.Text().substr(assetPath.Text().rfind('/') + 1);
    auto takePiece = [&] {
        auto piece = rest.substr(0, rest.find('.'));
        rest.erase(0, piece.size() + 1);
        return String(piece);
    };
    auto asset = New<Asset>();
    asset->name = takePiece();
    asset->path = assetPath;
    asset->extension = takePiece();
    return asset;
}

void AssetBundlesDB::UpdateManifest(const ABManifest& manifest) const {
    List<String> keys;
    for (auto& [key, bundle] : bundles) keys.Add(key);
    manifest.RemoveUnused(keys);
    for (auto& [key, bundle] : bundles) {
        if (manifest.Find(key)) continue;
        auto entry = New<ABManifest::Bundle>();
        entry->key = key;
        entry->bundleDependencies = bundle->bundleDependencies.Copy();
        manifest.bundles.Add(entry);
    }
}

}
