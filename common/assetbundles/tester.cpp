#include "common/assetbundles/tester.h"
#include "base/text/format.h"
#include "common/assetbundles/asset_bundle_manager.h"
#include "framework/core.h"

namespace Kestrova::Client {

void Tester::OnWake() {
    auto& manager = AssetBundleManager::Instance();
    manager.ProgressChanged.Add(this, &Tester::OnProgressChanged);
    manager.Activate([self = Link(this)] {
        if (self) self->OnBundlesReady();
    });
}

// The content takes the middle of the bar, from 40 to 80 percent.
void Tester::OnProgressChanged(float progress) {
    progressBarImage->fill = progress * 0.4f + 0.4f;
    progressBarText->text = Format("Loading... ({0:F1}%)", progressBarImage->fill * 100);
}

void Tester::OnBundlesReady() {
    Core::CreateCoreAsync([self = Link(this)] {
        if (self) self->BuildUp();
    });
    AssetBundleManager::Instance().ProgressChanged.Remove(this, &Tester::OnProgressChanged);
}

}
