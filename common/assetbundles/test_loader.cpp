#include "common/assetbundles/test_loader.h"
#include "engine/outside/console.h"
#include "framework/core.h"

namespace Kestrova::Client {

void TestLoader::OnWake() {
    Console::Debug("  =================  " + Core::Configuration()->AssetBundleLoader->contentUrl.Text());
    Start(ManifestLoader());
}

Routine TestLoader::ManifestLoader() {
    auto request = New<LoadManifestRequest>();
    while (!request->manifest) co_await request->Perform();
    for (auto& bundle : request->manifest->bundles) Console::Debug(bundle->key);
}

}
