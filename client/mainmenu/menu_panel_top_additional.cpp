#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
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

void MenuPanelTopAdditional::OnEnabled() { Hear(_pager->OnScreenSelected, &MenuPanelTopAdditional::FollowScreen); }

// Shop and decks have no room for it.
void MenuPanelTopAdditional::FollowScreen(int screen) {
    switch (PanelScreenType(screen)) {
        case PanelScreenType::Battle: SetBattleMenuTitle(); break;
        case PanelScreenType::Clans: SetClanMenuTitle(); break;
        case PanelScreenType::Player: SetProfileMenuTitle(); break;
        default: return Hide(true);
    }
    Show(true);
}

void MenuPanelTopAdditional::Show(bool) {
    Tween::StopAll(_canvasGroup);
    _canvasGroup->opacity = 1;
    _canvasGroup->isInteractable = _canvasGroup->catchesHits = true;
}

void MenuPanelTopAdditional::Hide(bool needFade) {
    Tween::StopAll(_canvasGroup);
    Fade(&*_canvasGroup, 0, needFade ? FadeTime : 0, {.onComplete = [this] {
        _canvasGroup->isInteractable = _canvasGroup->catchesHits = false;
    }});
}

void MenuPanelTopAdditional::SetBattleMenuTitle() { SetTitle(battleMenuTitleId); }
void MenuPanelTopAdditional::SetClanMenuTitle() { SetTitle(clanMenuTitleId); }
void MenuPanelTopAdditional::SetProfileMenuTitle() { SetTitle(profileMenuTitleId); }

void MenuPanelTopAdditional::SetTitle(String id) {
    Tween::StopAll(txtTitle);
    auto title = Strings::Get(id);
    bool fades = _canvasGroup->opacity == 1 && txtTitle->text != "" && txtTitle->text != title;  // into another one
    float fadeTime = fades ? FadeTime : 0;
    Fade(&*txtTitle, 0, fadeTime, {.onComplete = [=, this] {
        txtTitle->text = title;
        Fade(&*txtTitle, 1, fadeTime);
    }});
}

void MenuPanelTopAdditional::UpdateStateBattlePass(bool isButtonActive) {
    bool isPossible = _battlePassWindow && !_globalController->isMainTutorialActive;
    battlePassButton->object->SetActive(isPossible && isButtonActive);
    if (isPossible) _battlePassWindow->UpdatePanel();
}

void MenuPanelTopAdditional::SetProgressBarMedalsFill(float value) { progressBarMedalsFillPanel->fill = value; }
void MenuPanelTopAdditional::SetProgressBarMedalsText(String text) { textProgressMedalsPanel->text = text; }
void MenuPanelTopAdditional::SetTextLevelPanel(String nextLevel) { textLevelPanel->text = nextLevel; }
void MenuPanelTopAdditional::SetRewardPanel(bool isReward) {
    battlePassMain->SetActive(!isReward);
    battlePassReward->SetActive(isReward);
}

}
