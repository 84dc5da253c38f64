#include "client/ui/lock_panel.h"
#include "client/tutorial/tutorial_panel.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

void LockPanelBehaviour::OnWake() {
    BuildUp();
    if (auto* button = lockImg ? lockImg->Get<Button>() : nullptr) button->onClick.Add([this] { OnClicked(); });
}

void LockPanelBehaviour::Lock(bool islock) {
    isLock = islock;
    if (lockImg) lockImg->SetActive(islock);
    LockHandler(islock);
}

void LockPanel::LockHandler(bool isLock) {
    if (_tutorialPanel) _tutorialPanel->IgnoreInput(isLock);
}

}
