#include "client/mainmenu/search_match_screen.h"
#include "base/log/log.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/ui/progress_bar_hint.h"
#include "common/content/references_containers.h"
#include "engine/frame/frame.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

void SearchMatchScreen::OnWake() {
    _fadeTime = 0.15f;
    WindowBehaviour::OnWake();
    Frame::onFocus.Add(this, &SearchMatchScreen::OnFocus);
    Frame::onPause.Add(this, &SearchMatchScreen::OnPause);
}

void SearchMatchScreen::Show() {
    auto& profile = _profileController->profileData;
    Show(profile ? profile->arenaKey : "arena_1");
}

void SearchMatchScreen::Show(String arenaName) {
    if (_referencesContainers)
        previewArena->Show(_referencesContainers->iconResourcesMenu->GetPreviewArenaSprite(arenaName));
    hint->ShowHint();
    cancelBtn->interactable = !IsTutorialBattleActive();
    if (_searchMatchController)
        _searchMatchController->OnMatchStartedEvent.AddIfMissed(this, &SearchMatchScreen::SetButtonCancelInactive);
    WindowBehaviour::Show();
}

void SearchMatchScreen::Hide() {
    if (!isShowing) return;
    SetButtonCancelInactive();
    _searchMatchController->CancelSearchMatch();
    WindowBehaviour::Hide();
}

void SearchMatchScreen::OnCancelClick() { Hide(); }

// Whoever leaves the game would miss the battle.
void SearchMatchScreen::OnFocus(bool hasFocus) {
    Log::Debug("[SearchMatchScreen] OnApplicationFocus hasFocus {0}", hasFocus);
    if (!hasFocus) OnCancelClick();
}
void SearchMatchScreen::OnPause(bool isPause) {
    if (isPause) OnCancelClick();
}

void SearchMatchScreen::SetButtonCancelInactive() { cancelBtn->interactable = false; }

bool SearchMatchScreen::IsTutorialBattleActive() {
    return _profileController->playerData->completedStepBattleTutorial < 2;
}

}
