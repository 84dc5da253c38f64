#include "client/ui/lock_panel.h"
#include "client/tutorial/tutorial_panel.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

void LockPanelBehaviour::OnWake() {
    BuildUp();
    if (auto* button = lockImg ? lockImg->Get<Button>() : nullptr) button->onClick.Add([this] { OnClicked(); });
}

std::shared_ptr<void> LockPanelBehaviour::Hold() {
    return holds.Take(*this, [this](bool isHeld) { Lock(isHeld); });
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
