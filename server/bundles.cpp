#include "server/bundles.h"
#include "common/assetbundles/asset_bundles_cache.h"
#include "common/assetbundles/asset_bundles_db.h"
#include "engine/scenes/resources.h"
#include "server/archive.h"

namespace Server {

using namespace Kestrova::Client;

static std::string Pack(const AssetBundlesDB::Bundle& bundle) {
    std::vector<std::pair<std::string, std::string>> contents;
    for (auto& [path, asset] : bundle.assets)
        if (auto text = Resources::Text(path); !text.IsNull()) contents.emplace_back("resources/" + path.Text(), text);
    return Archive(contents);
}

Bundles::Bundles() {
    AssetBundlesDB db;
    db.Load();
    // It begins as the one that comes with the game, which has the client's version.
    auto packaged = AssetBundlesCache::GetPackagedAssetsPath("manifest.json");
    auto manifest = ABManifest::LoadFromJson(Resources::Text(packaged));
    db.UpdateManifest(*manifest);
    for (auto& [key, bundle] : db.bundles) {
        auto& file = files[key] = Pack(*bundle);
        manifest->SetBundleSize(key, int64_t(file.size()));
        manifest->Find(key)->hashKey = std::to_string(std::hash<std::string>()(file));
    }
    files["manifest.json"] = manifest->ToJson();
}

WebAnswer Bundles::Answer(const std::string& path) const {
    auto file = files.find(path);
    return file == files.end() ? WebAnswer{404, "Nothing is here."} : WebAnswer{200, file->second};
}

}
