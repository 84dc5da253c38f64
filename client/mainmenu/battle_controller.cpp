#include "client/mainmenu/battle_controller.h"
#include "base/text/format.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/mainmenu/tutorial/menu_tutorial_controller.h"
#include "client/tutorial/tutorial_panel.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void BattleTutorialPanel::SetFill(int count) {
    fill->fill = float(count) / MAX_FILL;
    progressText->text = Format("{0}/{1}", count, MAX_FILL);
}

// Whoever has chosen his name is through with the tutorial.
void BattleController::OnWake() {
    BuildUp();
    bool isNamed = _triggerSystem->GetBoolValue(TriggerBoolParameters::is_name_player_end).value_or(false);
    SetActiveBattleTutorialPanel(!isNamed);
    if (!isNamed) SetBattleTutorialPanel(_profileController->playerData->completedStepBattleTutorial + 1);
}

void BattleController::OnFrame() {
    skipTutorBtn->interactable = !IsGuided();
    if (std::exchange(_canSendUserProperties, false) && _profileController->profileData)
        _profileController->SendUserProperties();
}

// While the guide points at something, or is about to, the player can touch nothing else.
bool BattleController::IsGuided() const {
    if (_guide && _guide->IsHolding()) return true;
    return _tutorialPanel && _tutorialPanel->isShowing && _tutorialPanel->interactionZone->lockedTarget;
}

void BattleController::PreOpen() {
    _animators.SetVisualsActive(true);
    _panelBattleTabs->PreOpen();
    if (!_profileController->profileData) return;
    auto nation = _profileController->profileData->currentNation;
    auto look = _referencesContainers->nationContainer->GetNationContainerData(nation);
    if (look) playBtnNationText->text = Strings::Get(look->titleIdNation);
}

void BattleController::PostOpen() { _panelBattleTabs->PostOpen(); }
void BattleController::PreClose() { _panelBattleTabs->PreClose(); }

void BattleController::PostClose() {
    _panelBattleTabs->PostClose();
    _animators.SetVisualsActive(false);
}

void BattleController::SetActiveBattleTutorialPanel(bool active) {
    battleTutorialPanel->object->SetActive(active);
    skipTutorBtn->object->SetActive(active);
}

}
