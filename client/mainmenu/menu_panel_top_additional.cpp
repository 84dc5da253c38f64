#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/battle_pass_window.h"
#include "client/ui/button_click_handler.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

constexpr float FadeTime = 0.2f;

void MenuPanelTopAdditional::OnWake() {
    BuildUp();
    _canvasGroup = Get<GroupFader>();
    battlePassButton->ButtonPressed.Add([this] { _battlePassWindow->BattlePassClick(); });
}

void MenuPanelTopAdditional::Show(bool) {
    Tween::StopAll(_canvasGroup);
    _canvasGroup->opacity = 1;
    _canvasGroup->isInteractable = _canvasGroup->catchesHits = true;
}

void MenuPanelTopAdditional::Hide(bool needFade) {
    Tween::StopAll(_canvasGroup);
    _canvasGroup->isInteractable = _canvasGroup->catchesHits = false;
    Fade(_canvasGroup.Get(), 0, needFade ? FadeTime : 0);
}

void MenuPanelTopAdditional::SetBattleMenuTitle() { SetTitle(battleMenuTitleId); }
void MenuPanelTopAdditional::SetClanMenuTitle() { SetTitle(clanMenuTitleId); }
void MenuPanelTopAdditional::SetProfileMenuTitle() { SetTitle(profileMenuTitleId); }

void MenuPanelTopAdditional::SetTitle(String id) {
    Tween::StopAll(txtTitle);
    float fadeTime = _canvasGroup->catchesHits ? FadeTime : 0;  // only the player's eye needs it
    Fade(txtTitle.Get(), 0, fadeTime, {.onComplete = [=, this] {
        txtTitle->text = Strings::Get(id);
        Fade(txtTitle.Get(), 1, fadeTime);
    }});
}

void MenuPanelTopAdditional::UpdateStateBattlePass(bool isButtonActive) {
    bool isShown = isButtonActive && !_globalController->isMainTutorialActive;
    battlePassButton->object->SetActive(isShown);
    if (!_globalController->isMainTutorialActive) _battlePassWindow->UpdatePanel();
}

void MenuPanelTopAdditional::SetProgressBarMedalsFill(float value) { progressBarMedalsFillPanel->fill = value; }
void MenuPanelTopAdditional::SetProgressBarMedalsText(String text) { textProgressMedalsPanel->text = text; }
void MenuPanelTopAdditional::SetTextLevelPanel(String nextLevel) { textLevelPanel->text = nextLevel; }
void MenuPanelTopAdditional::SetRewardPanel(bool isReward) {
    battlePassMain->SetActive(!isReward);
    battlePassReward->SetActive(isReward);
}

}
