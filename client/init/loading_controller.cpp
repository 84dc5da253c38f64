#include "client/init/loading_controller.h"
#include "client/common/global_controller.h"
#include "client/init/loading_bar.h"
#include "client/ui/progress_bar_hint.h"

namespace Kestrova::Client {

void LoadingController::OnBegin() {
    _globalController->UnloadUnusedResources();
    hint->ShowHint();
    bar->LoadScene(_globalController->GetSceneLoadName());
}

}
