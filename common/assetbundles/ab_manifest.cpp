#include "common/assetbundles/ab_manifest.h"
#include <filesystem>
#include "base/json/json.h"
#include "base/log/log.h"
#include "base/values/make_tables.h"

namespace Kestrova::Client {

RECORD_TABLES(ABManifest)

// The key is a path below the cache's folder, where the manifest lies as well.
static bool StaysInCache(const String& key) {
    std::filesystem::path path = key.c_str();
    auto isStep = [](const auto& part) { return part.empty() || part == "." || part == ".."; };
    return !path.empty() && path.is_relative() && path != "manifest.json" &&
           std::none_of(path.begin(), path.end(), isStep);
}

static Ref<ABManifest> Read(const String& json) {
    auto manifest = FromJson<ABManifest>(json);
    if (!manifest || manifest->bundles.IsNull() || manifest->bundles.Contains(nullptr))
        throw FormatException("a manifest needs bundles");
    return manifest;
}

Ref<ABManifest> ABManifest::LoadFromJson(const String& json) {
    try {
        auto manifest = Read(json);
        manifest->bundles.RemoveAll([](auto& bundle) {
            if (StaysInCache(bundle->key)) return false;
            Log::Warning("Bundle skipped, since its key leads out of the cache: {0}", bundle->key);
            return true;
        });
        return manifest;
    } catch (const FormatException& fault) {
        Log::Warning("Damaged bundle manifest: {0}", fault.what());
        return nullptr;
    }
}

std::string ABManifest::ToJson() const { return Vantrel::ToJson(*this, JsonForm::Indented); }

Ref<ABManifest::Bundle> ABManifest::Find(const String& key) const {
    return bundles.Find([&](auto& bundle) { return bundle->key == key; });
}

void ABManifest::RemoveUnused(const List<String>& usedBundles) const {
    bundles.RemoveAll([&](auto& bundle) { return !usedBundles.Contains(bundle->key); });
}

Ref<ABManifest> ABManifest::CutOptionalBundles() const {
    auto mandatory = New<ABManifest>();
    for (auto& bundle : bundles)
        if (!bundle->isOptional) mandatory->bundles.Add(bundle);
    return mandatory;
}

void ABManifest::SetBundleSize(const String& key, int64_t fileSize) const {
    if (auto bundle = Find(key)) bundle->fileSize = fileSize;
    else Log::Error("Cannot set file size for asset bundle {0}, because it's nonexistent.", key);
}

}
