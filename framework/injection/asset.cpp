#include "framework/injection/asset.h"
#include "base/log/check.h"
#include "engine/scenes/resources.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/core.h"

namespace Vantrel {

String FindAsset(const Type& type, const String& path, const String& bundle, const LogText& complaint) {
    auto json = Resources::Text(path);
    if (json.IsNull() && Core::AssetBundleLoader().IsLoaded(bundle)) json = LoadTextAsset(path, bundle);
    Check::NotNull<ContainerException>(json, complaint, type.name, path, bundle);
    return json;
}

}
